// Basketball leagues, teams and players. What other areas may use of it.
export {};
