/*
 * Remembers the latest activity and team ids from two server messages and offers them to the game
 * state as `duel`. Until an activity has arrived the state is undefined, even if teams are known.
 */
import { gameState } from '../../engine/game-state';
import { type Answers, MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';

/** What the player was told last. */
const known: { activity?: Answers[1101]; teams?: string[][] } = {};

messages.add(MsgId.S2C_1101, 'duel', (activity) => {
  known.activity = activity;
});
messages.add(MsgId.S2C_1103, 'duel', ({ guildPlayerArrayList }) => {
  const slots = guildPlayerArrayList.map(({ guildPlayerArrayInfo }) => guildPlayerArrayInfo);
  // Those of others tell who stands there.
  if (slots.flat().some(({ joinPlayerInfo }) => joinPlayerInfo)) return;
  // An empty list gets here too and clears the remembered teams.
  known.teams = slots.map((team) => team.map(({ playerId }) => playerId));
});

gameState.set('duel', () => {
  const { activity, teams } = known;
  return activity && { stage: activity.activityPhase, stars: activity.guildStar, formation: teams };
});
