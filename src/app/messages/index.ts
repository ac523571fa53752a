// Message center and community. What other areas may use of it.
export {};
