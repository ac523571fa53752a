// Live video, match animation and chat rooms. What other areas may use of it.
export {};
