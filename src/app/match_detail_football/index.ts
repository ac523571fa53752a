// The page of one football match. What other areas may use of it.
export {};
