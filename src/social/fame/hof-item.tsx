import { GameUtils } from '../../core/game-utils';
import { DateUtils } from '../../core/time/date-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { FameRow } from './fame-row';
import { Hero } from './hero';
import { type Fame, FameState } from './hof-manager';
import { lookAt } from './look-at';
import { NICHE } from './niche';
import { STONE } from './niche-art';

const SIZE = 1.36;
const DAY = 'YYYY.mm.DD HH:MM';

export const dayOf = ({ info }: Fame): string =>
  info.state === FameState.Open ? 'uncompleted' : DateUtils.formatTime2Date(info.time, DAY);

/** Somebody in his niche. */
export class HofItem extends FameRow {
  private readonly hero = new Hero();
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', color: textColor.vellum.link, fit: true });
  private readonly btnRole = make(Box, {
    name: 'btn_role',
    style: { position: 'absolute', left: 40, right: 40, top: 14, bottom: STONE },
    onTap: () => lookAt(this.dataSource!, 0),
  });

  constructor(node?: Node) {
    super(node);
    this.style = { height: NICHE };
    this.niche.place.node.addChild(this.hero.node);
    this.niche.stone.children = [this.txtDeed, this.txtName, this.txtTime, this.btnClaim].map((part) => (
      <Row justify="center">{part}</Row>
    ));
    this.niche.over = [this.btnRole, this.prize];
  }

  view = () => this.niche;

  protected override showHeroes(fame: Fame, isNew: boolean): void {
    const { state, playerInfo } = fame.info;
    const [player] = playerInfo;
    this.hero.show(player, SIZE);
    if (isNew) this.hero.stepUp();
    this.txtName.text = GameUtils.getRealName(player?.playerMsg?.name ?? '');
    this.txtName.visible = !!player && state !== FameState.Claimable;
    this.txtTime.text = dayOf(fame);
    this.btnRole.visible = !!player;
  }
}
