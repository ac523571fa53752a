// Start-up, tab bar and entries from outside. What other areas may use of it.
export {};
