/*
 * Builds the table of video ads from two lists: ads that give items themselves, and ads that
 * belong to a feature such as the market or alchemy. Both lists state just what is special about
 * an ad, and `adverts` fills in the rest before the rows are added.
 */
import type { AdvertRow } from '../../src/commerce/welfare/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { goods } from './items.ts';
import { summonRules } from './runes.ts';
import { addRows } from './tables.ts';

/** Id of a video ad by its number. */
export const advertId = (number: number): string => `GGFL${number}`;

export const VideoAd = { LATE_SIGN: advertId(10017), ALCHEMY: advertId(10020), SUMMON: advertId(10021) } as const;

/**
 * Video ads that refresh the orders at the market: the number of the first ad, how many ads there are (one for each
 * order), and the views for each order.
 */
const marketAds = { first: 10008, count: 9, times: 3 } as const;
/**
 * True for the ids from `GGFL10008` to `GGFL10016`, whatever `times` says in their rows.
 */
export const hasUnlimitedViews = (id: string): boolean =>
  Array.from({ length: marketAds.count }, (_, i) => advertId(marketAds.first + i)).includes(id);

type Advert = Pick<AdvertRow, 'id' | 'name' | 'times'> & Partial<AdvertRow>;

const rewardAds: readonly Advert[] = [
  { id: advertId(10001), name: 'First Steps', times: 2, awardPars: [[goods.healthPotion, '5']], roleLv: [1, 19] },
  { id: advertId(10002), name: 'Bound Diamonds', times: 3, awardPars: [[goods.boundDiamonds, '20']] },
  { id: advertId(10003), name: 'Supper', times: 2, awardPars: [['I0010003', '3']] },
  { id: advertId(10004), name: 'Refining', times: 2, awardPars: [[goods.refineStone, '4']] },
];

/**
 * The nine market ads differ only in their id and in `showType`, which is 1 for the first and 0
 * for the others.
 */
const featureAds: readonly Advert[] = [
  ...Array.from({ length: marketAds.count }, (_, i) => ({
    id: advertId(marketAds.first + i),
    name: 'Market Refresh',
    times: marketAds.times,
    pic: 'scroll1',
    cmd: ['open', 'HuozhanDlg'],
    roleLv: [28, -1] as const,
    showType: i ? 0 : 1,
  })),
  { id: VideoAd.LATE_SIGN, name: 'Late Sign', times: 28, showType: 0 },
  { id: VideoAd.ALCHEMY, name: 'Alchemy', times: 3, pic: 'gold_coin', cmd: ['open', 'DianJinDlg'] },
  {
    id: VideoAd.SUMMON,
    name: 'Rune Summon',
    times: summonRules.film,
    pic: 'rune_stone',
    cmd: ['open', 'FuwenCallDlg'],
    roleLv: [15, -1],
  },
];

/**
 * The ad's own fields are spread last, so they replace the defaults. `index` counts through both
 * lists: reward ads have 0 to 3, market ads 4 to 12.
 */
export const adverts: readonly AdvertRow[] = [...rewardAds, ...featureAds].map(({ id, ...advert }, index) => ({
  id,
  award: advert.awardPars ? 'addItem' : '',
  awardPars: [],
  pic: '',
  cmd: [],
  roleLv: [1, -1],
  showType: 1,
  index,
  ...advert,
}));
addRows<AdvertRow>(DataFileName.advertData, adverts);
