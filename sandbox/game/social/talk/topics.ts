import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { NpcRow } from '../../../../src/core/tables/rows.ts';
import { findTag, parseFields } from '../../../../src/social/chat/find-tag.ts';
import { patches } from '../../../tables/gatherables.ts';
import { type GroundRow, monsterRow } from '../../../tables/monsters.ts';
import '../../../tables/npcs.ts';
import { tables } from '../../../tables/tables.ts';
import type { Topic } from '../../../tables/talk.ts';
import { zones } from '../../../tables/zones.ts';
import { rowOf } from '../../items/item.ts';
import type { Words } from './play-scene.ts';

export interface ChatTopic {
  topic: Topic;
  words: Words;
}

/** Place, monster or NPC about which players ask in the chat. */
interface Landmark extends ChatTopic {
  mapId: string;
  /** Matches the landmark's names in a question. */
  names: RegExp;
}

const QUESTION_PATTERN = /\?|^(who|what|where|when|why|how|which|can|could|does|do|is|are|has|have|any(body|one))\b/i;
/**
 * Topics of chat messages, with the words that show each topic. The first match counts, so a greeting with a question
 * is answered as a question.
 */
const topicPatterns: readonly (readonly [Topic, RegExp])[] = [
  ['greeting', /^(hi|hello|hey|hallo|greetings|good (morning|day|evening))\b.{0,14}$|how are you/i],
  ['thanks', /\b(thanks|thank you|thx)\b/i],
  ['farewell', /\b(bye|good night|see you|farewell)\b/i],
  ['question', QUESTION_PATTERN],
  ['greeting', /^(hi|hello|hey|hallo|greetings)\b/i],
];

/** Parts of names that are too common to identify a landmark. */
const COMMON_WORDS =
  /^(the|of|old|captain|chieftain|brother|sister|mother|marsh|horn|elder|pearl|last|whisper|glimmer|ember)$/i;

const rowsOf = <Row>(name: DataFileName) => (tables.get(name) ?? []) as readonly Row[];
/** Returns a pattern that matches these names, also in the plural. */
const namePattern = (names: readonly string[]): RegExp =>
  new RegExp(`\\b(${names.map((name) => name.replace(/f$/, '(f|ve)')).join('|')})(e?s)?\\b`, 'i');

function landmark(topic: Topic, what: string, mapId: string, names: readonly string[] = [what]): Landmark[] {
  const zone = zones.find(({ id }) => id === mapId);
  if (!zone || !names.length) return [];
  return [{ topic, mapId, names: namePattern(names), words: { what, place: zone.name, lv: `${zone.lv}` } }];
}

let landmarks: readonly Landmark[] | undefined;
/** Kinds of monsters by the last word of their names: "boars" stands for the nearest kind of boar. */
let monsterKinds: readonly Landmark[] | undefined;

const findMonsters = (namesOf: (name: string) => string[]): readonly Landmark[] =>
  rowsOf<GroundRow>(DataFileName.MonsterPointData).flatMap(({ id, mapId }) => {
    const { name } = monsterRow(id);
    return landmark('find', name, mapId, namesOf(name));
  });

const findLandmarks = (): readonly Landmark[] => [
  ...findMonsters((name) => [name]),
  ...patches.flatMap(({ plant, mapId }) => landmark('find', plant.name, mapId)),
  ...rowsOf<NpcRow>(DataFileName.Npc).flatMap(({ name, mapId }) => {
    const [own = name] = name.split(/ (?:the|of) /);
    return landmark(
      'meet',
      name,
      mapId,
      own.split(' ').filter((word) => !COMMON_WORDS.test(word)),
    );
  }),
  ...zones.flatMap(({ id, name }) => landmark('visit', name, id)),
];

/** Returns the answer to a question about a place, a monster or an NPC, preferably on the maps of the same faction. */
function findAnswer(question: string, mapId: string): ChatTopic | undefined {
  landmarks ??= findLandmarks();
  monsterKinds ??= findMonsters((name) => name.split(' ').slice(-1));
  const isMeant = ({ names }: Landmark) => names.test(question);
  const known = landmarks.some(isMeant) ? landmarks.filter(isMeant) : monsterKinds.filter(isMeant);
  return known.find((one) => one.mapId.slice(0, 2) === mapId.slice(0, 2)) ?? known[0];
}

/** Returns the topic of a message that was written on this map. */
export function topicOf(msg: string, mapId: string): ChatTopic {
  const thing = findTag(msg, 'item');
  if (thing) {
    const { tempId } = Object(parseFields(thing.inner).ItemInfo) as { tempId?: string };
    return { topic: 'thing', words: { thing: rowOf(`${tempId}`)?.name ?? 'That' } };
  }
  const place = findTag(msg, 'goto');
  if (place) return { topic: 'place', words: { place: `${parseFields(place.inner).name}` } };
  const topic = topicPatterns.find(([, phrase]) => phrase.test(msg.trim()))?.[0] ?? 'remark';
  return (topic === 'question' && findAnswer(msg, mapId)) || { topic, words: {} };
}
