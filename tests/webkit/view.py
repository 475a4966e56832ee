#!/usr/bin/python3
# Shows a page in WebKit, the iPhone's engine, at the size of a phone: view.py WIDTH HEIGHT
# It prints the port of its inspector, by which the tests control it, and ends together with the program that started it.
import os
import socket
import sys

import gi

with socket.socket() as free:
    free.bind(('127.0.0.1', 0))
    port = free.getsockname()[1]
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
