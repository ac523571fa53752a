// Login, registration and password recovery. What other areas may use of it.
export {};
