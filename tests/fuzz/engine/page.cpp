// A page of a pilot book: laid out, drawn and scrolled, with its sections and links followed.
#include "engine/content/pilotbook/pilot_book.h"
#include "platform/core/canvas.h"
#include "tests/fuzz/target.h"

namespace zarvo::fuzz {

std::vector<File> SoundFiles() {
    Put({"PB/index.htm", "<A HREF=\"book/1.htm\">Book</A>"});
    return {{"PB/book/1.htm",
             "<HTML><TITLE>Bay</TITLE><H3><!-- Bay -->Bay &amp; &#229;&x;</H3>\r\n"
             "<P ALIGN=center><FONT SIZE=+1><A HREF=\"2.htm\">a b</A></FONT><!-- END Bay --></P>\r\n"
             "<P><!-- Bay --><A NAME=n HREF='../book/2.htm#x'>next</A><BR><IMG WIDTH=90 HEIGHT=9></P></HTML>"},
            {"PB/book/2.htm",
             "<H1>One</H1><CENTER><BIG>big</BIG> <SMALL>small</SMALL></CENTER><PRE>x\ty\r\n\r\n</PRE>"
             "<P ALIGN=right><U>u</U><STRIKE>s</STRIKE><B>b</B><I>i</I> words that are too many for one line</P>"
             "<A HREF=\"../index.htm\"><IMG WIDTH=\"400\" HEIGHT=\"300\"></A>"}};
}

void Try(const File& file) {
    using Scrolling = engine::PilotBook::Scrolling;
    constexpr QSize kView(200, 100);
    engine::PilotBook book(NativePath("C:\\") + '/', kView);
    if (!book.LoadPages("Bay", {"\\book\\" + file.name.section('/', -1).toStdString()})) return;
    Canvas canvas(kView);
    for (const Scrolling how : {Scrolling::PageDown, Scrolling::NextLink, Scrolling::PreviousLink, Scrolling::Up}) {
        book.Draw(canvas);
        book.Scroll(how);
    }
    book.StepForward();
    book.StepBack();
    book.FollowLink();
    book.SelectLinkAt({20, 20});
    book.ShowIndex();
}

}  // namespace zarvo::fuzz
