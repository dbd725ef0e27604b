import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ConstantRow } from '../../src/core/tables/rows.ts';
import type { ClubTaskRow, GiftRow, RevisitRow, TaskRow } from '../../src/login/activities/tables.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

type Items = GiftRow['item'];

const gems = (count: number): Items[number] => ['10004', `${count}`];
const gold = (count: number): Items[number] => ['10002', `${count}`];
const medals = (count: number): Items[number] => ['10034', `${count}`];
const tokens = (count: number): Items[number] => ['10035', `${count}`];

/** Rewards for joining the club. */
const joinReward: Items = [gems(50), tokens(5)];

const wechatTasks: readonly ClubTaskRow[] = [
  { id: '1001', taskTxt: 'Share the game: %s of %s', taskNeed: 1, item: [gems(20), gold(2000)] },
  { id: '1002', taskTxt: 'Like posts: %s of %s', taskNeed: 3, item: [gems(30), tokens(5)] },
  { id: '1003', taskTxt: 'Answer posts: %s of %s', taskNeed: 3, item: [gems(30), medals(2)] },
  { id: '1004', taskTxt: 'Like the news: %s of %s', taskNeed: 1, item: [gold(5000)] },
];

const alipayTasks: readonly ClubTaskRow[] = [
  { id: '2001', taskTxt: 'Like posts: %s of %s', taskNeed: 3, item: [gems(30), tokens(5)] },
  { id: '2002', taskTxt: 'Answer posts: %s of %s', taskNeed: 2, item: [gems(30), medals(2)] },
  { id: '2003', taskTxt: 'Like the news: %s of %s', taskNeed: 1, item: [gold(5000)] },
];

const task = (id: string, taskNeed: number, ...item: Items): TaskRow => ({ id, taskNeed, item });

const invitations: readonly TaskRow[] = [
  task('3001', 1, gems(50)),
  task('3002', 3, gems(100), tokens(10)),
  task('3003', 5, gems(150), medals(5)),
  task('3004', 10, gems(300), medals(10)),
];
const levels: readonly TaskRow[] = [
  task('4001', 10, gold(5000)),
  task('4002', 20, gems(50), gold(10_000)),
  task('4003', 30, gems(100), medals(5)),
];

const places: readonly GiftRow[] = [
  { id: 'CeBianLanJiangLi', item: [gems(50), gold(5000), tokens(5)] },
  { id: 'ZhuoMianJiangLi', item: [gems(50), medals(2)] },
];

const visits: readonly RevisitRow[] = [
  { id: 'SheShouJiangLi', reTimes: 1, item: [gems(50), gold(5000)] },
  { id: 'FuFangJiangLi', reTimes: 3, item: [gems(80), tokens(10)] },
  { id: 'JiaRuJiangLi', reTimes: 1, item: joinReward },
  { id: 'DianNaoJiangLi', reTimes: 0, item: [gems(20), gold(3000)] },
];

addRows<ClubTaskRow>(DataFileName.WXClubTask, wechatTasks);
addRows<ClubTaskRow>(DataFileName.AlipayActivitiesData2, alipayTasks);
addRows<TaskRow>(DataFileName.WXInviteReward, invitations);
addRows<TaskRow>(DataFileName.WXLevelReward, levels);
addRows<GiftRow>(DataFileName.DyRewardsData, places);
addRows<RevisitRow>(DataFileName.AlipayActivitiesData1, visits);
addHelpText('wx_yaoqing', 'Invite Friend', [
  'Give your code to friends who are new here. Each of them can enter one code.',
  'You get rewards for friends who join, and more when one of them levels up.',
  'All your characters share the code, and each gift can be claimed once.',
]);
addRows<ConstantRow>(DataFileName.WXClubConst, [
  { key: 'joinReward', value: joinReward.map((pair) => pair.join()).join(';') },
  { key: 'publicName', value: 'Vellicorn' },
]);

export const hostGifts = { wechatTasks, alipayTasks, invitations, levels, places, visits, joinReward };
