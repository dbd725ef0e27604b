import { ItemIndex } from '../../../src/core/constants/codes.ts';
import type { PartialBody } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { skinKeyOf } from '../../tables/skins.ts';
import type { Role } from '../characters/role.ts';
import type { Player } from '../server/player.ts';

type Items = PartialBody<Answers[8]['items']>;

/**
 * Functions that return parts of a character's data, for the login and for other players. Each feature replaces the
 * function for its part.
 */
export const characterData = {
  items: (_role: Role, _container: number): Items => [],
  /** Worn items of a set by slot. An empty slot is an empty object. */
  worn: (_role: Role, _set: number): Items => [],
  skills: (_role: Role): PartialBody<Answers[193]> => ({}),
  skillSets: (_role: Role): PartialBody<Answers[196]> => ({}),
  talents: (_role: Role): PartialBody<Answers[183]> => ({}),
  /** Runes that other players see when they look at the character. */
  runes: (_role: Role): PartialBody<Answers[25]['fuwenList']> => [],
  /**
   * Keys of the character's outfit and title, and all unlocked appearances. Defaults, until the feature for appearances
   * replaces them.
   */
  skin: ({ record: { race, vocation } }: Role): string => skinKeyOf(race, vocation),
  title: (_role: Role): string => '',
  avatar: (_role: Role): string => '',
  militaryRank: (_role: Role): string => '',
  /** The highest zone that the character has reached in the adventure guide. */
  adventure: (_role: Role): string => '',
  waiGuans: (_role: Role): PartialBody<Answers[4]>['waiGuans'] => [],
  quests: (_role: Role): PartialBody<Answers[4]>['taskInfo'] => undefined,
  /** Attempts at alchemy that are left. */
  alchemy: (_role: Role): PartialBody<Answers[4]> => ({}),
};

/**
 * Returns the body of message 4. The client replaces all data of the character by this message, so nothing may be left
 * out.
 */
export const describeRecord = (role: Role): PartialBody<Answers[4]> => ({
  ...role.extension,
  ...characterData.alchemy(role),
  taskInfo: characterData.quests(role),
  waiGuans: characterData.waiGuans(role),
  junXianId: characterData.militaryRank(role),
});

/**
 * Sends everything that a character owns and can do, when the player enters and after a lost connection. The client
 * waits for the last of these messages.
 */
export function sendCharacterData(player: Player): void {
  const { role } = player;
  for (let weidu = 0; weidu < ItemIndex.Max; weidu++) {
    player.push(MsgId.S2C_8, { weidu, items: characterData.items(role, weidu) });
  }
  player.push(MsgId.S2C_193, characterData.skills(role));
  player.push(MsgId.S2C_196, characterData.skillSets(role));
  player.push(MsgId.S2C_183, characterData.talents(role));
  player.push(MsgId.S2C_4, describeRecord(role));
}
