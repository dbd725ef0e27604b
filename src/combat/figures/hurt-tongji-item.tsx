import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { Column, Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { textColor } from '../../ui/kit/theme';
import { FigureBar, formatShare } from './figure-bar';
import { KeyedRows } from './rows';

type GroupMember = Body<'HurtTongjiResp_Member'>;

/** A player and the partners who fight at his side. */
export interface StatisticsGroup {
  playerList: readonly GroupMember[];
  totalCount: number;
}

/** Whether the rows are unfolded, by player id. */
export type UnfoldedState = Map<string, boolean>;

export const mainCharacterOf = ({ playerList }: Pick<StatisticsGroup, 'playerList'>): GroupMember | undefined =>
  playerList.find(({ isZhujiao }) => isZhujiao);

/** Row with the total damage or healing of a group. It can be unfolded to show each member. */
export class HurtTongjiItem extends Column {
  private readonly bar = new FigureBar();
  private readonly arrow_img = make(SkinPicture, { skin: 'down', tint: textColor.ink.gold });
  private readonly btnUnfold = make(Row, { name: 'btnUnfold', justify: 'center', children: this.arrow_img });
  private readonly heroList = make(Column, { name: 'heroList', gap: 4, style: { paddingLeft: 24, marginTop: 4 } });
  private readonly heroes = new KeyedRows<HurtDpsHeroItem, GroupMember>(this.heroList, () => new HurtDpsHeroItem());

  constructor(node?: Node) {
    super(node);
    this.btnUnfold.style = { width: 34, height: 34 };
  }

  view = () => [
    <Row>
      {this.bar}
      {this.btnUnfold}
    </Row>,
    this.heroList,
  ];

  init(group: StatisticsGroup, top: number, all: number, isHarm: boolean, unfolded: UnfoldedState): void {
    const { playerList, totalCount } = group;
    const main = mainCharacterOf(group);
    const { id = '', name = '', vocation = 0 } = main ?? playerList[0] ?? {};
    const kind = isHarm ? 'health' : 'progress';
    const sum = `${MyUtils.formatNum(totalCount)} (${formatShare(totalCount, all)})`;
    this.bar.show({ name: GameUtils.getRealName(name), vocation }, top ? totalCount / top : 0, sum, kind);
    this.btnUnfold.visible = !!main && playerList.length > 1;
    this.btnUnfold.onTap = () => {
      unfolded.set(id, !unfolded.get(id));
      this.setUnfolded(unfolded.get(id)!);
    };
    this.setUnfolded(unfolded.get(id) === true);
    this.heroes.show(
      playerList,
      (member) => member.id,
      (row, member) => row.init(member, totalCount, isHarm),
    );
  }

  private setUnfolded(isUnfolded: boolean): void {
    this.heroList.visible = isUnfolded;
    this.arrow_img.skin = isUnfolded ? 'up' : 'down';
  }
}

/** Row for one member of a group. */
class HurtDpsHeroItem extends FigureBar {
  constructor(node?: Node) {
    super(node);
    // The parent is a column, in which the bar must not grow.
    this.style = { flexGrow: 0, flexBasis: 'auto' };
  }

  init(member: GroupMember, all: number, isHarm: boolean): void {
    const count = isHarm ? member.hurtCount : member.cureCount;
    const sum = `${MyUtils.formatNum(count)} (${formatShare(count, all)})`;
    const name = GameUtils.getRealName(member.name);
    this.show({ name, vocation: member.vocation }, all ? count / all : 0, sum, isHarm ? 'health' : 'progress');
  }
}
