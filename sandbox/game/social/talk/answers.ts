import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { reactions, replies, type Scene, type Topic } from '../../../tables/talk.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import type { OutgoingChat } from '../chat/say.ts';
import { guildOf } from '../guilds/guilds.ts';
import { charactersInPlay, type SimulatedPlayer, simulatedPlayerOf } from '../simulated-players.ts';
import { ShuffledDeck } from './deck.ts';
import { nameOf, playScene, typeMessage } from './play-scene.ts';
import { type ChatTopic, topicOf } from './topics.ts';

const { CURRENT, WORLD, GUILD, PRIVATE } = CHANNEL_TAG;
/** Chance that simulated players answer a remark although several real players are chatting. */
const INTERRUPT_CHANCE = 0.2;

const scenesByTopic = new Map(
  Object.entries(reactions).map(([topic, scenes]) => [topic as Topic, new ShuffledDeck<Scene>(scenes)]),
);

/** Lets simulated players comment on a character's message or action, in a channel that others read too. */
export async function reactTo(role: Role, channel: number, { topic, words }: ChatTopic): Promise<void> {
  const guild = channel === GUILD ? guildOf(role) : undefined;
  const cue = { channel, mapId: role.place.mapId, guild, words: { ...words, name: nameOf(role) } };
  await scenesByTopic.get(topic)!.playNext((scene) => playScene(scene, cue));
}

/** Players whom simulated players are answering, with the last message of each player. */
const lastMessages = new Map<Role, OutgoingChat>();

const hasCompany = (speaker: Role, channel: number): boolean =>
  charactersInPlay().some((role) => role !== speaker && (channel !== GUILD || guildOf(role) === guildOf(speaker)));

/** Answers a player in a public channel. If the player writes more meanwhile, only the last message is answered. */
async function answerInPublic(speaker: Role, said: OutgoingChat): Promise<void> {
  const isBusy = lastMessages.has(speaker);
  lastMessages.set(speaker, said);
  if (isBusy) return;
  for (let heard = lastMessages.get(speaker); heard; heard = lastMessages.get(speaker)) {
    const matter = topicOf(heard.msg, speaker.place.mapId);
    const isTheirs =
      matter.topic === 'remark' && hasCompany(speaker, heard.channel) && Math.random() > INTERRUPT_CHANCE;
    if (!isTheirs) await reactTo(speaker, heard.channel, matter);
    if (lastMessages.get(speaker) === heard) lastMessages.delete(speaker);
  }
}

/** Number of times that a player has whispered about a topic to a simulated player, so that the answers vary. */
const whisperCounts = new Map<string, number>();

function answerWhisper(person: SimulatedPlayer, speaker: Role, { msg }: OutgoingChat): void {
  const { topic, words } = topicOf(msg, speaker.place.mapId);
  const key = [speaker.id, person.id, topic].join();
  const time = whisperCounts.get(key) ?? 0;
  whisperCounts.set(key, time + 1);
  const choice = replies[person.temper][topic];
  const cue = { channel: PRIVATE, target: speaker, words: { ...words, name: nameOf(speaker) } };
  void typeMessage(person, choice[time % choice.length]!, cue);
}

characterEvents.speaks.add('answers', (speaker, said) => {
  if (simulatedPlayerOf(speaker.id)) return;
  const person = said.target && simulatedPlayerOf(said.target.id);
  if (person) answerWhisper(person, speaker, said);
  else if (said.channel === WORLD || said.channel === CURRENT || said.channel === GUILD)
    void answerInPublic(speaker, said);
});
