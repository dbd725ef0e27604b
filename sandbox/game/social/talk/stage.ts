import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { nameWithoutPrefix } from '../../../../src/core/record/identity.ts';
import type { Part, Scene, Temper } from '../../../tables/talk.ts';
import type { Role } from '../../characters/role.ts';
import { pick } from '../../items/luck.ts';
import { say } from '../chat/say.ts';
import type { Guild } from '../guilds/guild.ts';
import { guildOf } from '../guilds/guilds.ts';
import { isOnline, isOutside, type Person, people, played, walkers } from '../people.ts';
import { wantsToHear } from '../ties.ts';

/** What stands for {name}, {thing} and the like. */
export type Words = Readonly<Record<string, string>>;

/** Where something is said, and what about. */
interface Cue {
  channel: number;
  /** On "Nearby". */
  mapId?: string;
  /** On "Guild". */
  guild?: Guild;
  /** Of a whisper. */
  target?: Role;
  words?: Words;
  finder?: Person;
  /** Only small talk: whoever has a reason to speak comes first. */
  isIdle?: boolean;
}

/** Milliseconds that a while takes, and before anybody begins to type. */
const WHILE = 7000;
const THOUGHT = 1200;
/** For a letter. */
const TYPING: Readonly<Record<Temper, number>> = { helpful: 45, dry: 40, loud: 30, shy: 65 };

export const sleep = (ms: number): Promise<void> => new Promise((wake) => setTimeout(wake, ms).unref());

export const nameOf = (role: Role): string => nameWithoutPrefix(role.record.name);

/** Who could hear it. */
const listenersTo = ({ guild, target }: Cue): Role[] =>
  target ? [target] : played().filter((role) => !guild || guildOf(role) === guild);

/** Whoever has blocked one of them would hear only half of a scene. */
const isWelcome = ({ id }: Person, cue: Cue): boolean => listenersTo(cue).every((role) => wantsToHear(role, id));

/** All who could say something there now. */
export function speakersAt(cue: Cue): Person[] {
  const { channel, mapId, guild } = cue;
  const isThere = ({ id }: Person) => {
    if (channel === CHANNEL_TAG.GUILD) return !!guild && guildOf({ id }) === guild;
    return channel !== CHANNEL_TAG.CURRENT || (isOutside(id) && walkers.get(id)?.region?.mapId === mapId);
  };
  return people().filter((person) => isOnline(person) && isThere(person) && isWelcome(person, cue));
}

/** Who plays which part; nothing when somebody is missing. */
function cast(scene: Scene, cue: Cue): ReadonlyMap<Part, Person> | undefined {
  const free = new Set(speakersAt(cue));
  const actors = new Map<Part, Person>();
  for (const part of new Set(scene.map((line) => line.part))) {
    const actor = part === 'finder' ? cue.finder : pick([...free].filter(({ temper }) => temper === part));
    if (!actor || !free.delete(actor)) return undefined;
    actors.set(part, actor);
  }
  return actors;
}

/** The scenes that are played on a channel, on "Nearby" on a map, or in a guild, in their order: one ends before the next begins. */
const programmes = new Map<string, Set<Promise<void>>>();

function programmeOf({ channel, mapId, guild }: Cue): Set<Promise<void>> {
  const stage = channel === CHANNEL_TAG.CURRENT ? `${mapId}` : `${channel}${guild?.id ?? ''}`;
  const programme = programmes.get(stage) ?? new Set();
  programmes.set(stage, programme);
  return programme;
}

export const isQuiet = (cue: Cue): boolean => !programmeOf(cue).size;

/** Begins a scene when there is somebody for each part, and ends with its last line. */
export function perform(scene: Scene, cue: Cue): Promise<void> | undefined {
  // Who tests a talk between players wants to hear them alone.
  const actors = process.env.TESTING ? undefined : cast(scene, cue);
  if (!actors) return undefined;
  const programme = programmeOf(cue);
  const turn = Promise.resolve([...programme].at(-1))
    .then(() => act(scene, actors, cue))
    .catch((error) => console.error('Somebody has lost the thread:', error))
    .finally(() => programme.delete(turn));
  programme.add(turn);
  return turn;
}

async function act(scene: Scene, actors: ReadonlyMap<Part, Person>, about: Cue): Promise<void> {
  const names = Object.fromEntries(Array.from(actors, ([part, { name }]) => [part, name]));
  const cue = { ...about, words: { ...names, ...about.words } };
  for (const [i, { part, text, isLate }] of scene.entries()) {
    if (isLate) await sleep(WHILE);
    const givesWay = () => !!cue.isIdle && i === 0 && programmeOf(cue).size > 1;
    if (!(await type(actors.get(part)!, text, cue, givesWay))) return;
  }
}

/** Tells whether it was still said when it was written. */
export async function type(person: Person, text: string, cue: Cue, isDropped = () => false): Promise<boolean> {
  const { words = {}, channel, mapId, target } = cue;
  const msg = text.replace(/\{(\w+)\}/g, (_, word: string) => words[word] ?? '');
  await sleep(THOUGHT + msg.length * TYPING[person.temper] + Math.random() * THOUGHT);
  const isHeard =
    played().length > 0 && listenersTo(cue).length > 0 && isOnline(person) && isWelcome(person, cue) && !isDropped();
  if (isHeard) say(person.role, { channel, msg, mapId, target });
  return isHeard;
}
