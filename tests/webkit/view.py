#!/usr/bin/python3
# Shows a page in WebKit, the iPhone's engine, at the size of a phone and on a screen of its own: view.py WIDTH HEIGHT
# It prints the port of its inspector, by which the tests control it, and ends together with the program that started it.
import atexit
import os
import subprocess
import sys

import gi

# The screen must not have the option "-terminate": other screens that start at the same time look whether its number is
# taken, and it would close after such a look.
reading, writing = os.pipe()
SCREEN = ['Xvfb', '-displayfd', str(writing), '-screen', '0', '1280x1280x24']
screen = subprocess.Popen(SCREEN, pass_fds=[writing], stderr=subprocess.DEVNULL)
atexit.register(lambda: (screen.terminate(), screen.wait()))
os.close(writing)
with os.fdopen(reading) as number:
    os.environ['DISPLAY'] = f':{number.readline().strip()}'

# Each view has another process id, and programs that take any free port get a higher one.
port = 10_000 + os.getpid() % 20_000
os.environ['WEBKIT_INSPECTOR_HTTP_SERVER'] = f'127.0.0.1:{port}'

gi.require_version('Gtk', '3.0')
gi.require_version('WebKit2', '4.1')
from gi.repository import GLib, Gtk, WebKit2

settings = WebKit2.Settings()
settings.set_enable_developer_extras(True)
settings.set_hardware_acceleration_policy(WebKit2.HardwareAccelerationPolicy.NEVER)
context = WebKit2.WebContext.new_ephemeral()
context.set_preferred_languages(['en-GB', 'en'])
# As on a phone, scroll bars must not take any taps.
sheet = WebKit2.UserStyleSheet(
    '::-webkit-scrollbar { display: none }',
    WebKit2.UserContentInjectedFrames.ALL_FRAMES,
    WebKit2.UserStyleLevel.USER,
)
content = WebKit2.UserContentManager()
content.add_style_sheet(sheet)
view = WebKit2.WebView(web_context=context, settings=settings, user_content_manager=content)
view.set_size_request(int(sys.argv[1]), int(sys.argv[2]))
window = Gtk.Window(type=Gtk.WindowType.POPUP)
window.add(view)
window.show_all()
view.grab_focus()
view.load_uri('about:blank')
GLib.io_add_watch(sys.stdin, GLib.PRIORITY_DEFAULT, GLib.IOCondition.HUP, Gtk.main_quit)
print(port, flush=True)
Gtk.main()
