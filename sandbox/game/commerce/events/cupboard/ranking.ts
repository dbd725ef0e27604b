/*
 * Sets up the contest for the shortest tidying time, in which results of accounts meet the times
 * that `bestOf` makes up.
 */
import { Contest, rewardsIn } from '../contests/contest.ts';
import { bestOf } from './simulated-players.ts';

export const ranking = new Contest('tidying', {
  isBetter: 'less',
  mailFor: (place) => ({
    sender: 'The Third Shelf',
    title: 'Tidy Master ranking',
    text: `Everything was where it belongs, for a moment. You were number ${place}.<br/><br/>Then the mice woke up.`,
  }),
  rewards: () => rewardsIn('guinaReward'),
  simulatedResult: bestOf,
});
