export interface Question {
  title: string;
  /** A paragraph a line. "{tel}" stands for the service's phone number. */
  answer: string;
  /** Left out of versions without basketball. */
  isBasketball?: true;
}

export interface HelpText {
  title: string;
  questions: Question[];
  /** Pages listed after the questions. */
  documents?: { title: string; page: string }[];
}
