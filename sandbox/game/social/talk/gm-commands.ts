/*
 * Adds two world commands that make simulated players speak on demand. `talk` sends the small-talk
 * lines in order on a timer, while `whisper` sends one private message. Both call `say` directly,
 * without the typing delays of played scenes.
 */
import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { smallTalk } from '../../../tables/talk.ts';
import type { Role } from '../../characters/role.ts';
import { pickRandom } from '../../items/random.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { say } from '../chat/say.ts';
import { contactsOf } from '../contacts.ts';
import { guildOf } from '../guilds/guilds.ts';
import { type SimulatedPlayer, simulatedPlayerOf, simulatedPlayers } from '../simulated-players.ts';
import { possibleSpeakers } from './play-scene.ts';

const { CURRENT, WORLD, GUILD, PRIVATE } = CHANNEL_TAG;
const channels: Readonly<Record<string, number>> = { nearby: CURRENT, world: WORLD, guild: GUILD, pm: PRIVATE };

const lines = smallTalk.flatMap((scene, number) => scene.map(({ part, text }) => ({ part, text, number })));

/** Returns the character's friends among the simulated players, or other simulated players if there are none. */
function chatPartnersOf(role: Role): SimulatedPlayer[] {
  const friends = [...contactsOf(role).friends].flatMap((id) => simulatedPlayerOf(id) ?? []);
  return friends.length ? friends : simulatedPlayers().slice(0, 3);
}

const desc = 'On "world", "nearby", "guild" or "pm"; how many lines, and how many a second';
addWorldCommand('talk', 'Talk', desc, ({ role }, args) => {
  const [name = '', count, pace] = args;
  // No name means the world channel, and a name outside the table is read as a channel number.
  const channel = channels[name] ?? Number(name || WORLD);
  const { mapId } = role.place;
  const speakers =
    channel === PRIVATE ? chatPartnersOf(role) : possibleSpeakers({ channel, mapId, guild: guildOf(role) });
  let said = 0;
  const speak = () => {
    const { part, text, number } = lines[said++ % lines.length]!;
    const fitting = speakers.filter(({ temper }) => temper === part);
    const choice = fitting.length ? fitting : speakers;
    // The scene's number picks the speaker, so a part keeps one voice throughout its scene: scene
    // 4 with 3 candidates gives index 1. Without candidates the index is NaN and the line is
    // skipped, but still counted.
    const speaker = choice[number % choice.length];
    if (speaker) say(speaker.role, { channel, msg: text, mapId, target: channel === PRIVATE ? role : undefined });
    // Stops after one line if no count is given, and early once the role has no player.
    if (said >= (Number(count) || 1) || !role.player) clearInterval(timer);
  };
  // The first line comes after one interval; a pace of 2 means 500 ms.
  const timer = setInterval(speak, 1000 / (Number(pace) || 1)).unref();
});

addWorldCommand('whisper', 'Whisper', 'What a friend says to you', ({ role }, words) => {
  say(pickRandom(chatPartnersOf(role)).role, { channel: PRIVATE, msg: words.join(', '), target: role });
});
