/*
 * Turns a table of short tuples into full chat lines for the gallery. createChat adds up the
 * pauses between the lines to get their times, and createLine fills in the other fields from the
 * speaker's race, class and level. The player's own lines read these from GlobalData when
 * createChat runs, so the player's data has to be there by then. Links to items, places and rooms
 * are JSON between tags, put together once as the module loads.
 */
import { CHANNEL_TAG } from '../src/core/constants/codes';
import { GlobalData } from '../src/core/record/global-data';
import { DataFileName } from '../src/core/tables/data-file-name';
import { table } from '../src/core/tables/table';
import { SvrTimeUtils } from '../src/core/time/svr-time-utils';
import { MINUTE } from '../src/core/time/time-display';
import type { AvatarRow } from '../src/growth/looks/look-rules';
import type { ChatLine } from '../src/social/chat/chat-line';

const { CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI } = CHANNEL_TAG;

/** Race, class and level of the speakers. */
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
/**
 * The player has no entry in `speakers`, so createLine must deal with 'you' before it looks up a
 * name there.
 */
type Speaker = keyof typeof speakers | 'you';

const sampleWeapon = {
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
const itemLink = `<item>${JSON.stringify({ type: 'item', ItemInfo: sampleWeapon })}</item>`;
const positionLink = `I am moving to <goto>${JSON.stringify({ type: 'pos', pos: [112, 48], name: 'Fernhollow', id: 'm1001' })}</goto>`;
const roomLink = `I am recruiting Lv40 <fbroom>${JSON.stringify({ roomId: '7', mapId: 'f1', mapName: '[Thornwood Keep]' })}</fbroom>(3/5)<fbCost>0</fbCost>`;
const longText =
  'I went up the hill, then down the hill, then up again, since my hat was still up there, and so was the bear.';

type SampleLine = readonly [speaker: Speaker | '', channel: number | undefined, words: string, minutes?: number];

/** Samples of everything that can appear in a chat. `minutes` is the pause before a line. */
const sampleLines: readonly SampleLine[] = [
  ['Ines', GUILD, 'Gate raid at eight, bring potions!'],
  ['you', GUILD, 'And bread. Last time somebody ate the bait.'],
  ['Sable', WORLD, 'Selling boots, hardly walked in. One of them at least.', 12],
  ['Tamsin', WORLD, 'What happened to the other one?'],
  ['Sable', WORLD, 'A brook boar. /20'],
  ['', undefined, 'Maud has found <color=#B850FF>Moonwatch Helm</color> in the Sunken Crypt', 11],
  ['Tamsin', WORLD, 'Maud? I have farmed that moth for a week! /16'],
  ['Maud', WORLD, 'It likes me.'],
  ['Bramwell', WORLD, itemLink],
  ['Bramwell', WORLD, 'Yours for a song. Any song. /04'],
  ['Bramwell', PRIVATE, 'Look what fell off the wagon.'],
  ['you', PRIVATE, 'Stay there. If it growls, don’t stay there.'],
  ['you', WORLD, positionLink],
  ['you', WORLD, itemLink],
  ['Ярик', CURRENT, 'Дорога у мельницы ночью безопасна?'],
  ['نور', WORLD, 'هل يبيع أحدكم حجر رون؟'],
  ['Perrin', JIHESHI, roomLink],
  ['Maud', GROUP, longText],
];

const faces = table<AvatarRow>(DataFileName.TouXiangData);
/**
 * Race and class must both match a row; if none does, the line gets an empty avatar id.
 */
const avatarOf = (race: number, job: number): string =>
  faces.all().find((row) => row.race === race && row.job === job)?.id ?? '';

function createLine([speaker, type, msg]: SampleLine, time: number): ChatLine {
  const { playerData, selfId } = GlobalData;
  const isOwn = speaker === 'you';
  const own = [playerData.race, playerData.vocation, playerData.level] as const;
  // An empty speaker also takes the player's race, class and level, since there is no entry to
  // look up; its id and name stay empty.
  const [race, vocation, level] = speaker && !isOwn ? speakers[speaker] : own;
  // Matters only for private lines: the player's own go to Bramwell, and those of others go to the
  // player.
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

/** Returns the sample lines, written within the last hour. */
export function createChat(): ChatLine[] {
  // The pauses must add up to less than an hour, or the last lines would lie in the future. At
  // present two pauses of 12 and 11 minutes and sixteen of half a minute make 31, so the last line
  // is 29 minutes old.
  let time = SvrTimeUtils.svrCurTime - 60 * MINUTE;
  return sampleLines.map((one) => {
    // The pause is added before the line is made, so even the first line comes half a minute after
    // the starting time.
    time += (one[3] ?? 0.5) * MINUTE;
    return createLine(one, time);
  });
}
