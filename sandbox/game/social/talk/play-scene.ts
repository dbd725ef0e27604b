import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { nameWithoutPrefix } from '../../../../src/core/record/identity.ts';
import type { Scene, Speaker, Temper } from '../../../tables/talk.ts';
import type { Role } from '../../characters/role.ts';
import { pickRandom } from '../../items/random.ts';
import { say } from '../chat/say.ts';
import { acceptsMessagesFrom } from '../contacts.ts';
import type { Guild } from '../guilds/guild.ts';
import { guildOf } from '../guilds/guilds.ts';
import {
  charactersInPlay,
  figuresOnMaps,
  isOnline,
  isOnMap,
  type SimulatedPlayer,
  simulatedPlayers,
} from '../simulated-players.ts';

/** Values for placeholders such as {name} and {thing}. */
export type Words = Readonly<Record<string, string>>;

/** Channel, readers and topic of a chat between simulated players. */
interface ChatContext {
  channel: number;
  /** Map of the chat, for the channel "Nearby". */
  mapId?: string;
  /** Guild of the chat, for the channel "Guild". */
  guild?: Guild;
  /** Receiver of a whisper. */
  target?: Role;
  words?: Words;
  finder?: SimulatedPlayer;
  /** Whether the chat is small talk, which is dropped if somebody else wants to write. */
  isIdle?: boolean;
}

/** Milliseconds of a longer pause in a chat, and milliseconds before somebody begins to type. */
const LONG_PAUSE_MS = 7000;
const THINKING_MS = 1200;
/** Milliseconds for typing one character, by the temper of the simulated player. */
const TYPING_MS: Readonly<Record<Temper, number>> = { helpful: 45, dry: 40, loud: 30, shy: 65 };

export const sleep = (ms: number): Promise<void> => new Promise((wake) => setTimeout(wake, ms).unref());

export const nameOf = (role: Role): string => nameWithoutPrefix(role.record.name);

/** Players who can read the chat. */
const readersOf = ({ guild, target }: ChatContext): Role[] =>
  target ? [target] : charactersInPlay().filter((role) => !guild || guildOf(role) === guild);

/** Whether no reader ignores this simulated player. A reader who does would miss a part of the chat. */
const isIgnoredByNobody = ({ id }: SimulatedPlayer, cue: ChatContext): boolean =>
  readersOf(cue).every((role) => acceptsMessagesFrom(role, id));

/** Returns the simulated players who could take part in the chat now. */
export function possibleSpeakers(cue: ChatContext): SimulatedPlayer[] {
  const { channel, mapId, guild } = cue;
  const isThere = ({ id }: SimulatedPlayer) => {
    if (channel === CHANNEL_TAG.GUILD) return !!guild && guildOf({ id }) === guild;
    return channel !== CHANNEL_TAG.CURRENT || (isOnMap(id) && figuresOnMaps.get(id)?.region?.mapId === mapId);
  };
  return simulatedPlayers().filter((person) => isOnline(person) && isThere(person) && isIgnoredByNobody(person, cue));
}

/** Chooses a simulated player for each part of a chat; undefined if nobody fits a part. */
function assignParts(scene: Scene, cue: ChatContext): ReadonlyMap<Speaker, SimulatedPlayer> | undefined {
  const free = new Set(possibleSpeakers(cue));
  const actors = new Map<Speaker, SimulatedPlayer>();
  for (const part of new Set(scene.map((line) => line.part))) {
    const actor = part === 'finder' ? cue.finder : pickRandom([...free].filter(({ temper }) => temper === part));
    if (!actor || !free.delete(actor)) return undefined;
    actors.set(part, actor);
  }
  return actors;
}

/**
 * Running and waiting chats, by channel; for "Nearby" also by map, and for guilds by guild. Chats of one channel follow
 * one after the other.
 */
const scenesByChannel = new Map<string, Set<Promise<void>>>();

function scenesOf({ channel, mapId, guild }: ChatContext): Set<Promise<void>> {
  const stage = channel === CHANNEL_TAG.CURRENT ? `${mapId}` : `${channel}${guild?.id ?? ''}`;
  const programme = scenesByChannel.get(stage) ?? new Set();
  scenesByChannel.set(stage, programme);
  return programme;
}

export const isQuiet = (cue: ChatContext): boolean => !scenesOf(cue).size;

/** Plays a chat between simulated players, if there is somebody for each part. The promise ends with the last line. */
export function playScene(scene: Scene, cue: ChatContext): Promise<void> | undefined {
  // Tests of chats between real players switch these chats off.
  const actors = process.env.TESTING ? undefined : assignParts(scene, cue);
  if (!actors) return undefined;
  const programme = scenesOf(cue);
  const turn = Promise.resolve([...programme].at(-1))
    .then(() => playLines(scene, actors, cue))
    .catch((error) => console.error('A chat scene has failed:', error))
    .finally(() => programme.delete(turn));
  programme.add(turn);
  return turn;
}

async function playLines(
  scene: Scene,
  actors: ReadonlyMap<Speaker, SimulatedPlayer>,
  about: ChatContext,
): Promise<void> {
  const names = Object.fromEntries(Array.from(actors, ([part, { name }]) => [part, name]));
  const cue = { ...about, words: { ...names, ...about.words } };
  for (const [i, { part, text, isLate }] of scene.entries()) {
    if (isLate) await sleep(LONG_PAUSE_MS);
    const givesWay = () => !!cue.isIdle && i === 0 && scenesOf(cue).size > 1;
    if (!(await typeMessage(actors.get(part)!, text, cue, givesWay))) return;
  }
}

/** Types a message and sends it. Returns false if nobody can read the message any more. */
export async function typeMessage(
  person: SimulatedPlayer,
  text: string,
  cue: ChatContext,
  isDropped = () => false,
): Promise<boolean> {
  const { words = {}, channel, mapId, target } = cue;
  const msg = text.replace(/\{(\w+)\}/g, (_, word: string) => words[word] ?? '');
  await sleep(THINKING_MS + msg.length * TYPING_MS[person.temper] + Math.random() * THINKING_MS);
  const isHeard =
    charactersInPlay().length > 0 &&
    readersOf(cue).length > 0 &&
    isOnline(person) &&
    isIgnoredByNobody(person, cue) &&
    !isDropped();
  if (isHeard) say(person.role, { channel, msg, mapId, target });
  return isHeard;
}
