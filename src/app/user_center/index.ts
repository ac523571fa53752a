// The user's own pages. What other areas may use of it.
