// Data models and wind marks. What other areas may use of it.
export {};
