import { addRule } from './rules.ts';

addRule('guina', 'Tidy Master', [
  'Things lie about in the cupboard, and only the front thing of a shelf can be taken. It goes where its like stands in front, or nothing.',
  '',
  'A shelf with four alike shuts its doors. When nothing lies about any more, the clock stops.',
  '',
  'With "Quick" like things go together. "Reset" puts everything back as it was at first, and the clock runs on: also while you are away.',
  '',
  'The first cupboard of a day is free, each other one costs Work Gloves. Your best time of the day counts in the ranking.',
]);
