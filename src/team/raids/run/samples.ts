import { BuffManager } from '../../../combat/buffs/buff-manager';
import { GlobalData } from '../../../core/record/global-data';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { fubenTable } from '../../../dungeon/tables';
import { pretendState } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleLook } from '../../../ui/model/sample-look';
import type { Buff } from '../../../world/things/buff';
import { TeamFubenManager } from '../team-fuben-manager';
import { OFFER_DURATION_MS } from './open-offer';
import { type Raider, type Roster, rosterOf } from './squads';

const sampleNames = [
  'Bramwell',
  'Isolde',
  'Tamsin',
  'Ines',
  'Maud',
  'Orrin',
  'Sable',
  'نور',
  'Ярик',
  'Perrin',
  'Corin',
  'Linnet',
  'Odo',
  'Merrow',
  'Sorrel',
  'Wystan',
  'Hazel',
  'Petra',
  'Rufus',
  'Elowen',
  'Nell',
  'Tobias',
  'Una',
  'Wren',
  'Jory',
  'Bettine',
  'Alaric',
];

/** Sample teams with the given numbers of members. The last team supports the others. */
function sampleRoster(...sizes: readonly number[]): Roster {
  const { selfId, playerData } = GlobalData;
  const raiderAt = (i: number) => ({
    id: `${i}`,
    name: `s1.${sampleNames[i]}`,
    touxiangId: sampleLook(1 + (i % 7), 1 + (i % 6)).touxiangId,
    vocation: 1 + (i % 6),
    lv: 60 - (i % 9),
    dis: i % 8 === 3 ? 2 : Number(i % 8 === 6),
    death: Number(i % 9 === 2 && i % 8 !== 3),
  });
  const { name, race, vocation } = playerData;
  const self = { ...raiderAt(0), id: selfId, name, vocation, touxiangId: sampleLook(race, vocation).touxiangId };
  const players = sizes.map((size, team) => ({
    iszhuzhan: Number(team === sizes.length - 1),
    teamGroup: Array.from({ length: size }, (_, i) => (team === 1 && !i ? self : raiderAt(team * 5 + i))) as Raider[],
  }));
  return rosterOf({ leaderId: '0', players } as Parameters<typeof rosterOf>[0], selfId);
}

samples.add(DialogName.TeamFuBenLookPlayer, () => [sampleRoster(5, 4, 5, 3, 5, 2), sampleRoster(4, 2, 0)]);
samples.add(DialogName.TeamFubenBuffDlg, () => {
  pretendState(BuffManager, { hasBuff: () => ({ count: 2 }) as Buff });
  return [undefined];
});
samples.add(DialogName.TeamOtherRewardDlg, () => {
  const raid = fubenTable.all().find(({ mainType }) => mainType);
  const bossId = raid?.boss.at(-1);
  const endTime = SvrTimeUtils.svrCurTime + OFFER_DURATION_MS * 0.7;
  if (bossId) Object.assign(TeamFubenManager.getInstance(), { ewaiReward: { bossId, endTime } });
  return [undefined];
});
