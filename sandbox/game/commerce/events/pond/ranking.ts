/*
 * Sets up the fishing contest, in which more points are better. Simulated players compete with
 * results calculated for the day, and the mail names the place reached.
 */
import { Contest, rewardsIn } from '../contests/contest.ts';
import { pointsOnDay } from './simulated-players.ts';

export const ranking = new Contest('fishing', {
  isBetter: 'more',
  mailFor: (place) => ({
    sender: 'The Landing Stage',
    title: 'Fishing Master ranking',
    text: `We have counted the fish, and they have counted us. You were number ${place}.<br/><br/>Your net hangs where you left it. Something is in it, but it says that it is only visiting.`,
  }),
  rewards: () => rewardsIn('fishReward'),
  simulatedResult: pointsOnDay,
});
