/*
 * Registers sample data for the battleground's dialogs, so that they can be shown with made-up
 * battles, teams and ranks. Each `samples.add` passes a function that returns a list, whose
 * entries are the variants of the dialog's data. Where the entry is `undefined`, the function has
 * first written the data into the `BattlefrontManager` singleton. Sides, armies and battles come
 * from shared helpers, and the functions here override a few fields to get particular cases.
 */
import { create } from '@bufbuild/protobuf';
import {
  BattlefrontInfoSchema,
  BattlefrontLogSchema,
  BattlefrontMatchSchema,
  BattlefrontRankInfoSchema,
  JunXianReqSchema,
} from '../../../proto/generated/index';
import { DAY } from '../../core/time/time-display';
import { taskOfCountedRow } from '../../hud/tasks/counted-tasks';
import { MsgId } from '../../net/message-proto';
import { pretendAnswer, pretendPush } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { BattlefrontManager } from './battlefront-manager';
import { ownTeam, teamsIn } from './records/battles';
import { sampleArmies, sampleBattle, sampleSides } from './sample-battle';
import { valleyTaskTable } from './tables';

const READY_TIME_MS = 20_000;

samples.add(DialogName.BattlefrontMainView, () => {
  const info = { currJunXian: 'junxian_8', weekHonor: 240, score: 180, match: 1 };
  const [team] = sampleSides();
  Object.assign(BattlefrontManager.getInstance(), {
    info: create(BattlefrontInfoSchema, info),
    battlefrontTeam: [...team],
  });
  return [undefined];
});

samples.add(DialogName.BattlefrontMatchDlg, () => {
  const [redlist = [], bluelist = []] = sampleArmies();
  // Red's first player and blue's players after the ninth are left out, so that the lists show
  // unready players too. With ten on each side, 18 ids would be ready.
  const readyPlayers = [...redlist.slice(1), ...bluelist.slice(0, 9)].map(({ playerMsg }) => playerMsg!.id);
  const match = { roomId: 'valley1', closeTime: READY_TIME_MS, readyPlayers, redlist, bluelist };
  return [create(BattlefrontMatchSchema, match as object)];
});

const lostBattle = { type: 2, honor: 0, points: -10, isNegative: 1, score: { it1: 940, it2: 1600 } } as const;

samples.add(DialogName.BattlefrontRiZhiInfoDlg, () => {
  pretendPush(MsgId.S2C_1155, sampleBattle().battlefieldData!);
  // The server would refuse the request: the player isn't in the valley.
  pretendAnswer(MsgId.C2S_1155, sampleBattle().battlefieldData!);
  Object.assign(BattlefrontManager, { score: 180, weekHonor: 240 });
  const idle = sampleBattle(lostBattle as object);
  const [own] = ownTeam(teamsIn(idle.battlefieldData))?.teamData ?? [];
  // Changes the idle battle in place, before it is returned below. The empty object takes the
  // values if no own team is found.
  Object.assign(own ?? {}, { killCount: 0, cureCount: 0, hurtCount: 0 });
  return [
    { type: 'jieSuanShuJu', data: sampleBattle() },
    { type: 'jieSuanShuJu', data: idle },
    { type: 'rizhi', data: sampleBattle({ type: 0, score: { it1: 1400, it2: 1400 } } as object) },
    { type: 'zhanChangShuJu' },
  ];
});
samples.add(DialogName.BattlefrontRiZhiDlg, () => {
  const lost = sampleBattle({ ...(lostBattle as object), pvpStartTime: Date.now() - DAY });
  // Makes the player's team look weak in the lost battle: a `hurtCount` of 1000 becomes 250, so
  // the members still differ from each other.
  for (const member of ownTeam(teamsIn(lost.battlefieldData))?.teamData ?? [])
    Object.assign(member, { killCount: 2, deathCount: 6, hurtCount: member.hurtCount / 4 });
  return [create(BattlefrontLogSchema, { logInfoList: [sampleBattle(), lost] } as object)];
});

function sampleRankInfo() {
  // Skips the first side and takes the first member of the second. The member is copied below
  // before its rank is replaced, and `playerInfo` stays undefined if there is none.
  const [, [marshal]] = sampleSides();
  const kills = { currKillCount: 42, sqKillCount: 61, totalKillCount: 318 };
  const ranks = { currJunXian: 'junxian_8', sqJunXian: 'junxian_9', maxJunXian: 'junxian_6' };
  const playerInfo = marshal && { ...marshal, playerMsg: { ...marshal.playerMsg!, junXianId: 'junxian_1' } };
  const body = { ...kills, ...ranks, currRank: '0.1724', endTime: 2 * DAY, playerInfo };
  return create(JunXianReqSchema, body as object);
}
samples.add(DialogName.BattlefrontMilitaryRankDlg, () => [sampleRankInfo()]);
samples.add(DialogName.BattlefrontRankRewardDlg, () => [{ ...sampleRankInfo(), currJunXian: 'junxian_5' }]);
samples.add(DialogName.BattlefrontDlg, () => [{ intValue: 1, strValue: 'junxian_8' }]);

samples.add(DialogName.BattlefrontRankDlg, () => {
  const [first, second] = sampleSides();
  const third = sampleArmies()[0]!.slice(3, 6);
  // The floors fall by 180 from rank to rank: 600, 420 and 240. `myScore` of 600 therefore just
  // reaches rank 1, which agrees with `myRank`.
  const rankPlayerInfo = [first, second, third].map((playerOtherInfo, i) => ({
    rank: i + 1,
    floor: 600 - 180 * i,
    playerOtherInfo,
    playerInfo: playerOtherInfo.map(({ playerMsg }) => {
      const { id, name, touxiangId, vocation, lv, zhanli } = playerMsg!;
      return { id, name, touxiangId, vocation, lv, zhanli };
    }),
  }));
  const ranking = { rankPlayerInfo, myRank: 1, myRankPercent: 2.5, myScore: 600, plane: 'S1, S38, S40' };
  // The second variant is a ranking with no fields set, to show the dialog without entries.
  return [create(BattlefrontRankInfoSchema, ranking as object), create(BattlefrontRankInfoSchema, {})];
});

samples.add(DialogName.BattlefrontTaskDlg, () => {
  // One task can be claimed, one is claimed, and the others are in progress.
  const tasks = valleyTaskTable.all().map((row, i) => {
    const status = [2, 3][i] ?? 1;
    // Only `need` is taken from the task, so the count of 0 and the empty callback don't matter.
    const { need } = taskOfCountedRow(row, status, 0, () => {});
    // Progress is the full `need` above status 1, and otherwise half of it, rounded down: 2 of 5.
    return { id: row.id, status, list: [{ it1: 0, it2: status > 1 ? need : Math.floor(need / 2) }] };
  });
  Object.assign(BattlefrontManager.getInstance(), { tasks });
  return [undefined];
});
