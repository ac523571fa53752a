// Service center, help and agreements. What other areas may use of it.
export {};
