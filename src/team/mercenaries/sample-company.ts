/*
 * Builds made-up server messages for a company that can be hired and for one in the ranking. Both
 * take the same five members, and callers can replace any field through `change`, which is spread
 * last and so wins over the defaults.
 */
import { create } from '@bufbuild/protobuf';
import { SoldierRecruitInfoSchema, SoldierTeamRankInfoSchema, ViewPlayerSchema } from '../../../proto/generated/index';
import { VOCATION } from '../../core/constants/codes';
import type { Body, PartialBody } from '../../net/bodies';
import { sampleLook } from '../../ui/model/sample-look';

const { WARRIOR, MAGE, PRIEST, HUNTER } = VOCATION;

/**
 * The name also serves as the id, so names within a company must differ for its members to be told
 * apart.
 */
function samplePlayer(name: string, race: number, vocation: number, zhanli: number): Body<'ViewPlayer'> {
  const { touxiangId, equipList } = sampleLook(race, vocation);
  const known = { id: name, name: `s1.${name}`, serverId: 's1', race, vocation, touxiangId };
  const playerMsg = { ...known, zhanli, lv: 60, equiplv: 61 };
  // The casts switch off the compiler's check of these fields, so a misspelt field name isn't
  // reported here.
  return create(ViewPlayerSchema, { playerMsg, equipList } as object) as unknown as Body<'ViewPlayer'>;
}

/**
 * A function, so that each sample gets members of its own. Their power adds up to the 86,400 of
 * the sample company: 17,300 + 18,900 + 16,180 + 17,700 + 16,320. Change both together.
 */
const sampleMembers = () => [
  samplePlayer('Maud', 1, WARRIOR, 17_300),
  samplePlayer('Isolde', 2, PRIEST, 18_900),
  samplePlayer('Corin', 3, WARRIOR, 16_180),
  samplePlayer('Tamsin', 1, MAGE, 17_700),
  samplePlayer('Ines', 2, HUNTER, 16_320),
];

/** Sample company that can be hired. */
export const sampleCompany = (change: PartialBody<Body<'SoldierRecruitInfo'>> = {}): Body<'SoldierRecruitInfo'> =>
  create(SoldierRecruitInfoSchema, {
    teamId: 'c1',
    name: 's1.The Night Shift',
    power: 86_400,
    zhanli: 86_400,
    price: 2670,
    serverId: 's1',
    playerInfo: sampleMembers(),
    ...change,
  } as object) as unknown as Body<'SoldierRecruitInfo'>;

/** Sample company in the ranking. */
export const sampleRankedCompany = (
  change: PartialBody<Body<'SoldierTeamRankInfo'>> = {},
): Body<'SoldierTeamRankInfo'> =>
  create(SoldierTeamRankInfoSchema, {
    rank: 1,
    name: 's1.The Night Shift',
    soldierNum: 27,
    collectNum: 14,
    friendCoin: 270,
    playerOtherInfo: sampleMembers(),
    ...change,
  } as object) as unknown as Body<'SoldierTeamRankInfo'>;
