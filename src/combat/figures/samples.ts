/*
 * Supplies sample data for the two dialogs about training dummies. The detailed one gets its
 * figures through a pretended push, the record one through its argument.
 */
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { pretendPush } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

/**
 * The total follows from the rate: 62 seconds at 148.4 per second give 9200.8.
 */
const sampleFight = (minutesAgo: number, zhandouShichang: number, allPlayerSecondHarm: number): Body<'MzHarm'> => ({
  tempId: '20101',
  startTime: SvrTimeUtils.svrCurTime - minutesAgo * 60_000,
  zhandouShichang,
  allPlayerSecondHarm,
  allPlayerSumHarm: allPlayerSecondHarm * zhandouShichang,
  mzPlayerHarmList: [],
});

const sampleHits = (type: number, typeTriggerCount: number, typeTriggerBili: number, harm: number) => ({
  type,
  typeTriggerCount,
  typeTriggerBili,
  typeMinHarm: harm * 0.8,
  typeAvgHarm: harm,
  typeMaxHarm: harm * 1.2,
});

/** Shows the player alone, with the hits of his skills. */
samples.add(DialogName.HurtMuZhuangDetailedDlg, () => {
  const { skillInfo, name, vocation } = GlobalData.playerData;
  // The counts keep a ratio of 4 to 1, in line with the 80 and 20, and the limit of five skills
  // keeps them positive: the fifth has 8 and 2.
  const mzPlayerSkillHarmList = Object.keys(skillInfo)
    .slice(0, 5)
    .map((skillId, i) => ({
      skillId,
      mzSkillHarmTypeList: [sampleHits(1, 24 - 4 * i, 80, 120), sampleHits(2, 6 - i, 20, 240)],
    }));
  const playerInfo = { playerMsg: { id: GlobalData.selfId, name, vocation } };
  const mzPlayerHarmList = [{ playerHarmBili: '100', playerInfo, mzPlayerSkillHarmList }];
  // `mzPlayerHarmList` has to come after the spread, which would otherwise replace it with the
  // empty list of `sampleFight`.
  pretendPush(MsgId.S2C_1080, { mzHarmList: [{ ...sampleFight(1, 62, 148.4), mzPlayerHarmList }] } as never);
  return [undefined];
});
samples.add(DialogName.HurtMuZhuangRecordDlg, () => [
  { mzHarmList: [sampleFight(1, 62, 148.4), sampleFight(9, 35, 1204), sampleFight(70, 601, 96)] },
]);
