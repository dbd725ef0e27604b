import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { PingfenType } from '../../hud/services';
import { ownSetPower } from '../../items/model/gear-rating';
import { type ScoreRow, scoreTable } from './score-table';

export { PingfenType };

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const { Equip3, Equip2, Qianghua, Xunlianying } = PingfenType;

const totalEnhancement = (): number =>
  GlobalData.playerData.zbStrengLvMap.get(bodyEquip1)?.reduce((sum, { it2 }) => sum + it2, 0) ?? 0;

/** Function that returns the character's score of each type, and the column with the recommended score. */
const scoresByType: Readonly<Record<PingfenType, readonly [now: () => number, column: keyof ScoreRow]>> = {
  [Equip3]: [() => ownSetPower(bodyEquip2), 'equip3'],
  [Equip2]: [() => ownSetPower(bodyEquip1), 'equip2'],
  [Qianghua]: [totalEnhancement, 'qianghua'],
  [Xunlianying]: [() => GlobalData.playerData.xunlianGrade, 'xunlianying'],
};

/** The character's current score of a type. */
export const getPingfen = (type: PingfenType): number => scoresByType[type][0]();

/** Score of a type that is recommended at the player's level. */
export const getRecommendPingfen = (type: PingfenType): number =>
  scoreTable.all().findLast(({ lv }) => lv <= GlobalData.playerData.level)?.[scoresByType[type][1]] ?? 0;

export const ZhandouPingfenManager = { getPingfen, getRecommendPingfen };
