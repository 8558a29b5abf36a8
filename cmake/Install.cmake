# Installs the base folder. The program, its libraries and the shipped data are replaced; a file that the user may have
# changed (a setting, route, mark or track) is written only where there is none.
install(CODE "set(base \"${ZARVO_BASE}\")")
install(CODE [[
    set(destination "$ENV{DESTDIR}${CMAKE_INSTALL_PREFIX}")
    set(user_files "^(Routes|WpMarks|Tracks|LogBook|GpxRoutes|GpxWaypoints|AisBase|NPR|PelChart)/"
        "^DataEN/(.*\\.(rek|pos)|Insdata|InsRekke.*|Rammesett.)$" "^DataEN/(cards|ports|offsetutc|Layer[0-9]+|keywords_..)\\.txt$")
    list(JOIN user_files "|" user_files)
    file(GLOB_RECURSE entries LIST_DIRECTORIES true RELATIVE "${base}" "${base}/*")
    foreach(entry ${entries})
        if(IS_DIRECTORY "${base}/${entry}")
            file(MAKE_DIRECTORY "${destination}/${entry}")
        elseif(NOT (entry MATCHES "${user_files}" AND EXISTS "${destination}/${entry}"))
            get_filename_component(folder "${destination}/${entry}" DIRECTORY)
            file(COPY "${base}/${entry}" DESTINATION "${folder}")
        endif()
    endforeach()
]])
