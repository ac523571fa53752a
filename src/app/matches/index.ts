// Score lists with live scores. What other areas may use of it.
export {};
