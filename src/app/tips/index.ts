// Tips: lists, detail, purchase and publishing. What other areas may use of it.
export {};
