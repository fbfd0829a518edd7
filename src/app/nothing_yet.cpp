// The window arrives here.
