import { GameUtils } from '../../../core/game-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import type { Body } from '../../../net/bodies';
import { Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { coatOfArmsUrl } from '../coat-of-arms';
import { HALL_LAYOUT, paintHall } from './hall-art';

const COAT_OF_ARMS_SIZE = 108;
/** Height of the hall in pixels from which figures have their full size, and their smallest scale in lower halls. */
const FULL_SIZE_HEIGHT = 340;
const MIN_SCALE = 0.7;
/**
 * Height of the names in pixels above the lower edge, and pixels by which everything stands higher if names have a
 * second line.
 */
const NAMES_HEIGHT = 66;
const SECOND_NAME_LINE_LIFT = 24;
const paintOwnHall = paintHall('teal');
const paintOtherHall = paintHall('ruby');

interface FigurePlace {
  aside: number;
  up: number;
  scale: number;
  icon: IconName;
  /** Reason why the member stands there; only shown for other guilds. */
  text: string;
  looksLeft?: boolean;
}

/** Places for the strongest member, the leader, and the top contributor, from the left. */
const figurePlaces: readonly FigurePlace[] = [
  { aside: -206, up: 74, scale: 1.16, icon: 'power', text: 'Top Power' },
  { aside: 0, up: 68, scale: 1.2, icon: 'leader', text: 'Leader' },
  { aside: 206, up: 74, scale: 1.16, icon: 'guildContribution', text: 'Top Contribution', looksLeft: true },
];

/** Hall of a guild, with its banner and its three most important members. */
export class GuildHall extends Column {
  private readonly walls = make(Scene, { makeDrawing: paintOwnHall });
  private readonly arms = make(Image, { style: { width: COAT_OF_ARMS_SIZE, height: COAT_OF_ARMS_SIZE } });
  private readonly figures = figurePlaces.map(() => new UserModelComp());
  private readonly names = figurePlaces.map(() => make(Label, { look: 'nameTag', color: textColor.ink.text }));
  private readonly titles = figurePlaces.map(({ text }) =>
    make(Label, { look: 'bar', color: textColor.ink.gold, text, visible: false }),
  );
  private lift = 0;
  private readonly signs = figurePlaces.map(({ aside, icon }, i) => (
    <Column
      align="center"
      style={{ position: 'absolute', left: aside, right: -aside, top: '100%', marginTop: -NAMES_HEIGHT }}
    >
      <Row gap={4}>
        <Icon icon={icon} size={28} />
        {this.names[i]}
      </Row>
      {this.titles[i]}
    </Column>
  ));

  /** Look of each figure as text. A figure is rebuilt only when its text changes. */
  private readonly lookKeys: string[] = [];

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.append([
      this.walls,
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: HALL_LAYOUT.pole + 16 }}>
        {this.arms}
      </Row>,
      // The leader is drawn above the others.
      ...[0, 2, 1].map((i) => this.figures[i]),
      ...this.signs,
    ]);
    this.top = [];
  }

  /** Whether the hall belongs to another guild, whose banner is red. */
  set isOther(isOther: boolean) {
    this.walls.makeDrawing = isOther ? paintOtherHall : paintOwnHall;
    this.lift = isOther ? SECOND_NAME_LINE_LIFT : 0;
    for (const title of this.titles) title.visible = isOther;
    for (const sign of this.signs) sign.style = { marginTop: -NAMES_HEIGHT - this.lift };
  }

  set guildId(id: string) {
    this.arms.src = id && coatOfArmsUrl(id);
  }

  /** Most important members from the member list, in the order of their places. */
  set top(top: readonly Body<'ViewPlayer'>[]) {
    for (const [i, figure] of this.figures.entries()) {
      const player = top[i];
      const look = player?.playerMsg && { ...player, playerMsg: { ...player.playerMsg, mountId: '' } };
      figure.visible = this.signs[i]!.visible = !!look;
      this.names[i]!.text = look ? GameUtils.getRealName(look.playerMsg.name) : '';
      const clothes = look ? lookKeyOf(look) : '';
      if (look && clothes !== this.lookKeys[i]) figure.showPlayer(look);
      this.lookKeys[i] = clothes;
    }
  }

  onResize(width: number, height: number): void {
    const part = Math.max(MIN_SCALE, Math.min(1, height / FULL_SIZE_HEIGHT));
    for (const [i, { aside, up, scale, looksLeft }] of figurePlaces.entries()) {
      const { node } = this.figures[i]!;
      node.position.set(width / 2 + aside, height - up - this.lift);
      node.scale.set(looksLeft ? -scale * part : scale * part, scale * part);
    }
  }
}

const lookKeyOf = ({ playerMsg, currEquipUse, equipList, cpEquipList }: Body<'ViewPlayer'>): string => {
  const { id = '', race = 0, vocation = 0, pifuId = '' } = playerMsg ?? {};
  const worn = [equipList, cpEquipList].map((items) => items.map(({ tempId }) => tempId));
  return JSON.stringify([id, race, vocation, pifuId, currEquipUse, worn]);
};
