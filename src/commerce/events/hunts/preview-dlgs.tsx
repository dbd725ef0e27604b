import { table } from '../../../core/tables/table';
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import type { DialogLayer } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { Heading, Panel } from '../../../ui/kit/panel';
import { gap, textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { BOX, boxIn } from './box-art';
import type { BeltTab, BoxesTab } from './tab';
import { type GradeRow, type JackpotRow, Vault } from './tables';

const CELL = 88;
const SIZE = 0.54;
const IN_A_ROW = 6;
const { muted, text } = textColor.vellum;

/** Not every table tells it. */
const percent = (chance?: number): string => (chance ? `${chance.toFixed(1)}%` : '');

/** What can be won, and how likely it is. */
abstract class PreviewDlg extends BaseDialog {
  override kind = 'popup' as const;
  override level: DialogLayer = 'Top';
  override closesOutside = true;

  view = () => (
    <Popup
      title="Preview"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ alignItems: 'stretch', gap: 12, padding: 24, paddingTop: 20 }}
    >
      {this.describe()}
    </Popup>
  );

  protected abstract describe(): Child;
}

/** What a box of each grade can hold. */
export class BoxesPreviewDlg extends PreviewDlg {
  constructor(private readonly tab: BoxesTab) {
    super();
  }

  protected describe(): Child {
    return [
      <Label look="caption" color={muted} align="center" text="What each box can hold, and how likely you get it" />,
      table<GradeRow>(this.tab.grades)
        .all()
        .map(({ awards, chance }, i) => (
          <Panel style={{ padding: 12 }}>
            <Row gap={16}>
              <Painting makeDrawing={boxIn(i + 1)} style={{ width: BOX.width * SIZE, height: BOX.height * SIZE }} />
              <Row grow={1}>{make(GiftCells, { size: CELL, items: awards })}</Row>
              <Label look="heading" color={text} text={percent(chance)} />
            </Row>
          </Panel>
        )),
      <Label look="small" color={muted} align="center" text="Open 10 at once and you never get the lowest grade." />,
    ];
  }
}

/** What is in both vaults. */
export class BeltPreviewDlg extends PreviewDlg {
  constructor(private readonly tab: BeltTab) {
    super();
  }

  protected describe(): Child {
    return [
      <Label look="caption" color={muted} align="center" text="Chance of each reward when you draw" />,
      this.list('Premium Vault', Vault.PREMIUM),
      <Label look="small" color={muted} align="center" text="Shiny rewards come from the Premium Vault!" />,
      this.list('Standard Vault', Vault.STANDARD),
    ];
  }

  private list(name: string, vault: number): Child {
    const prizes = table<JackpotRow>(this.tab.prizes)
      .all()
      .filter(({ treasureType }) => treasureType === vault);
    const rows = Array.from({ length: Math.ceil(prizes.length / IN_A_ROW) }, (_, i) =>
      prizes.slice(i * IN_A_ROW, (i + 1) * IN_A_ROW),
    );
    return (
      <Panel style={{ gap: 12 }}>
        <Heading text={name} />
        {rows.map((row) => (
          <Row gap={gap.cells}>
            {row.map(({ reward, chance }) => (
              <Column align="center" gap={4}>
                {make(GiftCells, { size: CELL, items: reward.slice(0, 1) })}
                <Label look="chip" color={muted} text={percent(chance)} />
              </Column>
            ))}
          </Row>
        ))}
      </Panel>
    );
  }
}
