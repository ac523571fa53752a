// The page of one basketball match. What other areas may use of it.
export {};
