import { ItemIndex } from '../../../src/core/constants/codes.ts';
import type { Given } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { skinKeyOf } from '../../tables/skins.ts';
import type { Role } from '../characters/role.ts';
import type { Player } from '../server/player.ts';

type Items = Given<Answers[8]['items']>;

/** What a character owns and can do when he enters. The features that know more replace these. */
export const belongings = {
  items: (_role: Role, _container: number): Items => [],
  /** What he wears in a set, by slot: an empty one as an empty record. */
  worn: (_role: Role, _set: number): Items => [],
  skills: (_role: Role): Given<Answers[193]> => ({}),
  skillSets: (_role: Role): Given<Answers[196]> => ({}),
  talents: (_role: Role): Given<Answers[183]> => ({}),
  /** Those that others see who look at him. */
  runes: (_role: Role): Given<Answers[25]['fuwenList']> => [],
  /** The keys of his outfit and of his title, as others see them, and all that he can look like. */
  skin: ({ record: { race, vocation } }: Role): string => skinKeyOf(race, vocation),
  title: (_role: Role): string => '',
  avatar: (_role: Role): string => '',
  militaryRank: (_role: Role): string => '',
  /** The land that he has reached in his guide. */
  adventure: (_role: Role): string => '',
  waiGuans: (_role: Role): Given<Answers[4]>['waiGuans'] => [],
  quests: (_role: Role): Given<Answers[4]>['taskInfo'] => undefined,
  /** How often he can still try alchemy. */
  alchemy: (_role: Role): Given<Answers[4]> => ({}),
};

/** All that `S2C_4` tells of him: whoever sends it again sends all of it. */
export const recordOf = (role: Role): Given<Answers[4]> => ({
  ...role.extension,
  ...belongings.alchemy(role),
  taskInfo: belongings.quests(role),
  waiGuans: belongings.waiGuans(role),
  junXianId: belongings.militaryRank(role),
});

/** Also after a lost connection. The last message says that all is told. */
export function welcome(player: Player): void {
  const { role } = player;
  for (let weidu = 0; weidu < ItemIndex.Max; weidu++) {
    player.push(MsgId.S2C_8, { weidu, items: belongings.items(role, weidu) });
  }
  player.push(MsgId.S2C_193, belongings.skills(role));
  player.push(MsgId.S2C_196, belongings.skillSets(role));
  player.push(MsgId.S2C_183, belongings.talents(role));
  player.push(MsgId.S2C_4, recordOf(role));
}
