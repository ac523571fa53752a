// Membership and expert packages. What other areas may use of it.
export {};
