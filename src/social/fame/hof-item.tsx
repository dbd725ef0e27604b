import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Row } from '../../ui/kit/box';
import { Hero } from './hero';
import type { Fame } from './hof-manager';
import { lookAt } from './look-at';
import { NICHE } from './niche';
import { STONE } from './niche-art';
import { NicheRow } from './niche-row';

const SIZE = 1.36;

/** Somebody in his niche. */
export class HofItem extends NicheRow {
  private readonly hero = new Hero();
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
    const [player] = fame.info.playerInfo;
    this.hero.show(player, SIZE);
    if (isNew) this.hero.stepUp();
    this.nameHero(player);
    this.btnRole.visible = !!player;
  }
}
