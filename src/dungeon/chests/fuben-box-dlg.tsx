import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { FubenTeamType } from '../rooms/fuben-manager';
import { type Chest, canOpenChests, countUnlocked } from './current-chests';
import { FubenBoxMonsterItem } from './fuben-box-monster-item';
import { chestModeHints, chestModeTexts } from './mode-texts';
import { openAllChests } from './open-all';

interface ChestListParams {
  list: Body<'CopyBoxList'>;
  /**
   * How the team opens chests, a `FubenTeamType`. `undefined` in later lists: the type of the first list still applies.
   */
  type?: number;
}

/** Height from which the list scrolls: three rows of chests, and the names of the fourth. */
const MAX_LIST_HEIGHT = 830;

/** Dialog with the chests of all bosses in the current run, where players open them. */
export class FubenBoxDlg extends BaseDialog<ChestListParams> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private type: number = FubenTeamType.Default;
  private isGet = false;
  private readonly txtHint = make(Label, { look: 'heavy', color: textColor.vellum.text, fit: true });
  private readonly txtMode = make(Label, { look: 'small', color: textColor.vellum.muted, fit: true });
  private readonly txtCount = make(Label, { look: 'heavy', color: textColor.vellum.link });
  private readonly list = make(Row, {
    name: 'list',
    skin: 'sunk',
    justify: 'center',
    style: { paddingVertical: 18, gap: 16, flexWrap: 'wrap' },
  });
  private readonly rows: FubenBoxMonsterItem[] = [];
  private readonly btnAll = make(Button, { name: 'btnAll', text: 'Open all', look: 'primary' });

  view = () => (
    <Popup
      title="Chests"
      onClose={this.onClickCloseBtn}
      style={{ width: 700 }}
      pageStyle={{ alignItems: 'stretch', gap: 20, padding: 24 }}
    >
      <Column gap={4}>
        <Row gap={16} justify="space-between">
          <Row grow={1}>{this.txtHint}</Row>
          {this.txtCount}
        </Row>
        {this.txtMode}
      </Column>
      <ScrollView style={{ maxHeight: MAX_LIST_HEIGHT }}>{this.list}</ScrollView>
      {this.btnAll}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.btnAll.onTap = () => this.openAll();
    this.on.handleMessage(MsgId.S2C_343, (list) => this.refresh({ list }));
    // The loot sheet, in which the team shares the pieces, replaces this dialog.
    this.on.handleMessage(MsgId.S2C_202, ({ msg }) => msg.length && this.close());
    this.on.handleMessage(MsgId.S2C_216, () => this.close());
  }

  override refresh(opening?: ChestListParams): void {
    if (!opening) return;
    const { boxes } = opening.list;
    if (opening.type !== undefined) this.type = opening.type;
    this.isGet = canOpenChests(boxes, this.type);
    const mode = this.type === FubenTeamType.Team ? FubenTeamType.Team : FubenTeamType.Default;
    this.txtHint.text = chestModeHints[mode];
    this.txtMode.text = chestModeTexts[mode];
    this.txtCount.text = `Unlocked: ${countUnlocked(boxes)}/${boxes.length}`;
    this.btnAll.look = this.isGet ? 'primary' : 'disabled';
    this.showChests(boxes);
  }

  /** Shows the chests. Existing rows are reused, so that a new list doesn't replace a button that is being tapped. */
  private showChests(boxes: readonly Chest[]): void {
    while (this.rows.length < boxes.length) {
      const row = make(FubenBoxMonsterItem, { name: `chest${this.rows.length}` });
      this.rows.push(row);
      this.list.node.addChild(row.node);
    }
    for (const [i, row] of this.rows.entries()) {
      row.visible = i < boxes.length;
      if (boxes[i]) row.init(boxes[i], this.type);
    }
  }

  private openAll(): void {
    if (!this.isGet) {
      MsgManager.showText('No available loot chests');
      return;
    }
    openAllChests(this.btnAll, () => this.close());
  }
}
