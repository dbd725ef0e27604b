import { FeatureState } from './feature-state';
import { factionOf, nameWithoutPrefix } from './identity';
import type { AttPair, LoginExtension, LoginRecord } from './login-records';
import { NET_ATT } from './net-att';
import { type AttValue, NetData } from './net-data';

interface Title {
  id: string;
  /** 1: the character wears the title. */
  status: number;
  /** Slot in which the title is worn. -1: none. */
  index: number;
}

/** Attributes that have a field of their own in `PlayerData`, because screens read them often. */
export const ATTRIBUTE_FIELDS = {
  [NET_ATT.net_lv]: 'level',
  [NET_ATT.net_atkSpeed]: 'atkSpeed',
  [NET_ATT.net_speed]: 'moveSpeed',
  [NET_ATT.net_usingEquipIndex]: 'usingEquipIndex',
  [NET_ATT.net_gold]: 'gold',
  [NET_ATT.net_bind_gold]: 'bindGold',
  [NET_ATT.net_money]: 'money',
  [NET_ATT.net_bind_money]: 'bindMoney',
  [NET_ATT.net_dijing]: 'dijing',
  [NET_ATT.net_rongyu]: 'rongyuMoney',
  [NET_ATT.net_yongqiwenzhang]: 'yqhzMoney',
  [NET_ATT.net_mijingCoin]: 'mijingMoney',
  [NET_ATT.net_heilongCoin]: 'heiLongMoney',
  [NET_ATT.net_yuanjing]: 'yuanjingMoney',
  [NET_ATT.net_guShenCoin]: 'gushenMoney',
} as const;

const attributeField = (key: number) =>
  (ATTRIBUTE_FIELDS as Partial<Record<number, (typeof ATTRIBUTE_FIELDS)[keyof typeof ATTRIBUTE_FIELDS]>>)[key];

/** All data of the player's character. */
export class PlayerData extends FeatureState {
  id = '';
  level = 0;
  race = 0;
  vocation = 0;
  sex = 0;
  /** Above 0: the account may use GM commands. */
  gm = 0;
  curMapId = '';
  roleCreateTime = '';
  serverId = '';
  myGroup = '';
  /** Full name with the server's prefix. */
  origanlName = '';

  readonly netData = new NetData();
  /** Milliseconds between two attacks. */
  atkSpeed = 1;
  moveSpeed = 0.2;
  /** The worn set in use, as an `ItemIndex`. */
  usingEquipIndex = 2;
  /** Number of diamonds. */
  gold = 0;
  bindGold = 0;
  /** Amount of gold. */
  money = 0;
  bindMoney = 0;
  dijing = 0;
  rongyuMoney = 0;
  yqhzMoney = 0;
  mijingMoney = 0;
  heiLongMoney = 0;
  yuanjingMoney = 0;
  gushenMoney = 0;
  youqingMoney = 0;
  exp = 0;
  maxExp = 0;
  readonly rechargeRmb = 0;

  titleList: Record<string, Title> = {};

  /** Name that other players see. */
  get name(): string {
    return nameWithoutPrefix(this.origanlName);
  }

  get preName(): string {
    return this.origanlName.split('.')[0]!;
  }

  /** The character's faction, 1 or 2. */
  get camp(): 1 | 2 {
    return factionOf(this.race);
  }

  get allMoney(): number {
    return this.money + this.bindMoney;
  }

  get allGold(): number {
    return this.gold + this.bindGold;
  }

  get hasGuild(): boolean {
    return this.netData.getString(NET_ATT.net_guild_id) !== '';
  }

  init(record: LoginRecord): void {
    this.id = record.id;
    this.level = record.lv;
    this.origanlName = record.name;
    this.race = record.race;
    this.vocation = record.vocation;
    this.sex = record.sex;
    this.gm = record.gm;
    this.curMapId = record.mapId;
    this.roleCreateTime = record.roleCreateTime;
    this.serverId = record.serverId;
    this.myGroup = record.group;
  }

  override initOther(record: LoginExtension): void {
    super.initOther(record);
    this.netData.setValue(NET_ATT.net_junxian_id, record.junXianId ?? '');
  }

  updateAttr(key: number, value: AttValue): void {
    const field = attributeField(key);
    if (field) this[field] = Number(value);
  }

  updateAttrData(list: readonly AttPair[]): void {
    for (const { key, value } of list) this.updateAttr(Number(key), value);
  }

  /** Attribute of the player. 0 if it was never set. */
  getNetValue(key: number): AttValue {
    return this.netData.getValue(key, 0);
  }

  getNetNumber(key: number): number {
    return this.netData.getNumber(key);
  }

  getNetString(key: number): string {
    return this.netData.getString(key);
  }

  getNetBoolen(key: number): boolean {
    return this.netData.getBoolen(key);
  }

  getTitle(id: string): Title | undefined {
    return this.titleList[id];
  }

  /**
   * Puts a title on or off. `strValue2` is the title, `intValue` its new status, `intValue2` its slot. Another title in
   * that slot is taken off.
   */
  setTitleStatus({ strValue2, intValue, intValue2 }: { strValue2: string; intValue: number; intValue2: number }): void {
    const title = this.getTitle(strValue2);
    if (!title) return;
    if (intValue === 1) {
      const titles = Object.values(this.titleList);
      const other = titles.find((one) => one !== title && one.status === 1 && one.index === intValue2);
      if (other) Object.assign(other, { status: 0, index: -1 });
    }
    Object.assign(title, { status: intValue, index: intValue2 });
    this.refreshTitle();
  }

  delTitle({ strValue }: { strValue: string }): void {
    const isWorn = this.getTitle(strValue)?.status === 1;
    delete this.titleList[strValue];
    if (isWorn) this.refreshTitle();
  }

  /** Writes the ids of the worn titles, by slot, into the attributes that others see. */
  refreshTitle(): void {
    const worn: string[] = [];
    for (const { id, status, index } of Object.values(this.titleList)) if (status === 1) worn[index] = id;
    this.netData.setValue(NET_ATT.net_title, worn.join(','));
  }
}
