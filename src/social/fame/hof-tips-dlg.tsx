/*
 * Shows one record as a popup: the player's own figure in a lit niche, the deed and his name on
 * the stone, and the picture and tip of the achievement below. The view is built from parts that
 * refresh fills from the record and its table row. The button closes the popup and opens the hall
 * with the same row.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { type FameRecord, FameState } from './hof-manager';
import { Niche } from './niche';
import { RecordHolderFigure } from './record-holder';
import { fameTable } from './tables';
import { tipText } from './tip-text';

const pictureUrl = (pic: string): string =>
  DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(pic, '.png', IMG_URL_TYPE.STRONGERGUID));

const FIGURE_SCALE = 1.92;
const ICON_SIZE = 70;

/** Dialog that tells the player that he has set a record in the hall of fame. */
export class HofTipsDlg extends BaseDialog<FameRecord> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * Set by refresh once the record's row is found, and read again by openHall.
   */
  private record?: FameRecord;
  private readonly niche = make(Niche, { isLit: true });
  private readonly hero = new RecordHolderFigure();
  private readonly txtDeed = make(Label, { name: 'txtDeed', look: 'heading', fit: true });
  private readonly txtName = make(Label, { name: 'txtName', look: 'step', color: textColor.vellum.link, fit: true });
  private readonly icon = make(Image, { name: 'icon', style: { width: ICON_SIZE, height: ICON_SIZE } });
  private readonly txtTip = make(RichText, { name: 'txtTip', style: { flexGrow: 1, flexBasis: 0 } });
  private readonly txtReward = make(Label, {
    look: 'small',
    color: textColor.vellum.muted,
    text: 'Your reward waits in the Fame Hall.',
  });

  view = () => {
    // The origin of place lies between the feet, so the figure needs no position of its own.
    this.niche.place.node.addChild(this.hero.node);
    this.niche.stone.children = [this.txtDeed, this.txtName].map((part) => <Row justify="center">{part}</Row>);
    return (
      <Popup title="Fame Hall" style={{ width: 566 }} pageStyle={{ gap: 18 }} onClose={this.onClickCloseBtn}>
        <Box style={{ width: 380, height: 430 }}>{this.niche}</Box>
        <Row gap={14} style={{ alignSelf: 'stretch' }}>
          {[this.icon, this.txtTip]}
        </Row>
        {this.txtReward}
        <Button name="btnGo" text="Go" look="primary" style={{ alignSelf: 'stretch' }} onTap={() => this.openHall()} />
      </Popup>
    );
  };

  override refresh(record?: FameRecord): void {
    // Stays undefined both without a record and for an id that the table lacks; in either case
    // there is nothing to show and the dialog closes.
    const row = record && fameTable.get(record.id);
    if (!row) {
      this.close();
      return;
    }
    this.record = record;
    // The line about a waiting reward would be wrong for a record in any other state, such as one
    // already claimed.
    this.txtReward.visible = record.state === FameState.Claimable;
    // Undefined if the player is not among the holders. The figure is then hidden, and the name is
    // looked up from an empty text.
    const own = record.playerInfo.find(({ playerMsg }) => playerMsg?.id === GlobalData.selfId);
    this.hero.show(own, FIGURE_SCALE);
    this.txtDeed.text = row.dec;
    const name = GameUtils.getRealName(own?.playerMsg?.name ?? '');
    // A player named Mira with four comrades gives "Mira and team", and alone just "Mira". Without
    // a name nothing is added, so "and team" cannot stand by itself.
    this.txtName.text = name && record.playerInfo.length > 1 ? `${name} and team` : name;
    this.icon.visible = !!row.pic;
    this.icon.src = row.pic ? pictureUrl(row.pic) : '';
    this.txtTip.text = tipText(row);
  }

  override show(): void {
    super.show();
    // The figure steps up when the dialog is shown; a refresh alone does not repeat it.
    this.hero.stepUp();
  }

  private openHall(): void {
    // Looked up before the dialog closes. The row exists, as refresh closes the dialog without
    // keeping a record whose id has no row.
    const cfg = fameTable.get(this.record!.id);
    this.close();
    LayerManager.showDlgById(DialogName.HofDlg, { cfg });
  }
}
