import { CHANNEL_TAG } from '../src/core/constants/codes';
import { GlobalData } from '../src/core/record/global-data';
import { DataFileName } from '../src/core/tables/data-file-name';
import { table } from '../src/core/tables/table';
import { SvrTimeUtils } from '../src/core/time/svr-time-utils';
import { MINUTE } from '../src/core/time/time-display';
import type { AvatarRow } from '../src/growth/looks/look-rules';
import type { ChatLine } from '../src/social/chat/chat-line';

const { CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI } = CHANNEL_TAG;

/** People, vocation and level of some whom one meets. */
const speakers = {
  Tamsin: [2, 2, 32],
  Bramwell: [3, 6, 47],
  Sable: [4, 4, 51],
  Maud: [1, 1, 55],
  Ines: [2, 5, 44],
  Perrin: [6, 4, 60],
  Ярик: [3, 1, 36],
  نور: [2, 2, 41],
} as const;
type Speaker = keyof typeof speakers | 'you';

const blade = {
  tempId: 'E2203000',
  uuid: 'blade',
  count: 1,
  isRandomAttr: 1,
  zhanli: 1284,
  itemLv: 47,
  mainAttr: [
    { strValue: 'minAttackVal', strValue2: '161' },
    { strValue: 'maxAttackVal', strValue2: '178' },
  ],
  appAttr: [{ strValue: 'hpVal', strValue2: '190' }],
};
const thing = `<item>${JSON.stringify({ type: 'item', ItemInfo: blade })}</item>`;
const place = `I am moving to <goto>${JSON.stringify({ type: 'pos', pos: [112, 48], name: 'Fernhollow', id: 'm1001' })}</goto>`;
const room = `I am recruiting Lv40 <fbroom>${JSON.stringify({ roomId: '7', mapId: 'f1', mapName: '[Thornwood Keep]' })}</fbroom>(3/5)<fbCost>0</fbCost>`;
const long =
  'I went up the hill, then down the hill, then up again, since my hat was still up there, and so was the bear.';

type Told = readonly [speaker: Speaker | '', channel: number | undefined, words: string, minutes?: number];

/** Everything that can stand in a chat. The minutes are a pause before it. */
const told: readonly Told[] = [
  ['Ines', GUILD, 'Gate raid at eight, bring potions!'],
  ['you', GUILD, 'And bread. Last time somebody ate the bait.'],
  ['Sable', WORLD, 'Selling boots, hardly walked in. One of them at least.', 12],
  ['Tamsin', WORLD, 'What happened to the other one?'],
  ['Sable', WORLD, 'A brook boar. /20'],
  ['', undefined, 'Maud has found <color=#B850FF>Moonwatch Helm</color> in the Sunken Crypt', 11],
  ['Tamsin', WORLD, 'Maud? I have farmed that moth for a week! /16'],
  ['Maud', WORLD, 'It likes me.'],
  ['Bramwell', WORLD, thing],
  ['Bramwell', WORLD, 'Yours for a song. Any song. /04'],
  ['Bramwell', PRIVATE, 'Look what fell off the wagon.'],
  ['you', PRIVATE, 'Stay there. If it growls, don’t stay there.'],
  ['you', WORLD, place],
  ['you', WORLD, thing],
  ['Ярик', CURRENT, 'Дорога у мельницы ночью безопасна?'],
  ['نور', WORLD, 'هل يبيع أحدكم حجر رون؟'],
  ['Perrin', JIHESHI, room],
  ['Maud', GROUP, long],
];

const faces = table<AvatarRow>(DataFileName.TouXiangData);
const avatarOf = (race: number, job: number): string =>
  faces.all().find((row) => row.race === race && row.job === job)?.id ?? '';

function write([speaker, type, msg]: Told, time: number): ChatLine {
  const { playerData, selfId } = GlobalData;
  const isOwn = speaker === 'you';
  const own = [playerData.race, playerData.vocation, playerData.level] as const;
  const [race, vocation, level] = speaker && !isOwn ? speakers[speaker] : own;
  const target = isOwn ? { targetId: 'Bramwell', targetName: 'Bramwell' } : { targetId: selfId, targetName: '' };
  return {
    type,
    msg,
    time,
    senderId: isOwn ? selfId : speaker,
    senderName: isOwn ? playerData.name : speaker,
    senderSvr: 's1',
    senderVoc: vocation,
    senderLv: level,
    senderSex: 1,
    senderRace: race,
    senderTouxiang: avatarOf(race, vocation),
    senderJunXian: '',
    senderPid: '',
    pfLv: 0,
    ...(type === PRIVATE ? target : { targetId: '', targetName: '' }),
    status: 0,
    voiceUrl: '',
    voiceTime: 0,
    voicePar: [],
  };
}

/** What was said until now. */
export function makeTalk(): ChatLine[] {
  let time = SvrTimeUtils.svrCurTime - 60 * MINUTE;
  return told.map((one) => {
    time += (one[3] ?? 0.5) * MINUTE;
    return write(one, time);
  });
}
