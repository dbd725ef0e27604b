/*
 * Puts one record holder into a niche: his figure stands on the stone, and the texts and the claim
 * button are written on it. A tap on the figure opens the details of the record's first player.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Row } from '../../ui/kit/box';
import type { FameEntry } from './hof-manager';
import { NICHE_HEIGHT } from './niche';
import { STONE_HEIGHT } from './niche-art';
import { NicheRow } from './niche-row';
import { RecordHolderFigure } from './record-holder';
import { showRecordHolder } from './show-record-holder';

const FIGURE_SCALE = 1.27;

/** Niche with a single player. */
export class HofItem extends NicheRow {
  private readonly hero = new RecordHolderFigure();
  /**
   * Ends where the stone begins, so that it doesn't cover the claim button there.
   */
  private readonly btnRole = make(Box, {
    name: 'btn_role',
    style: { position: 'absolute', left: 40, right: 40, top: 14, bottom: STONE_HEIGHT },
    onTap: () => showRecordHolder(this.dataSource!, 0),
  });

  constructor(node?: Node) {
    super(node);
    this.style = { height: NICHE_HEIGHT };
    this.niche.place.node.addChild(this.hero.node);
    this.niche.stone.children = [this.txtDeed, this.txtName, this.txtTime, this.btnClaim].map((part) => (
      <Row justify="center">{part}</Row>
    ));
    this.niche.over = [this.btnRole, this.prize];
  }

  view = () => this.niche;

  protected override showRecordHolders(fame: FameEntry, isNew: boolean): void {
    // An open deed has no players, so `player` is undefined, which hides the figure and its tap
    // area.
    const [player] = fame.info.playerInfo;
    this.hero.show(player, FIGURE_SCALE);
    // Follows `show`, which makes the figure visible and sets its size before it steps up.
    if (isNew) this.hero.stepUp();
    this.showPlayerName(player);
    this.btnRole.visible = !!player;
  }
}
