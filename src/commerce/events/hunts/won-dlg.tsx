import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import type { DialogLayer } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { gap, textColor } from '../../../ui/kit/theme';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';
import { dealData } from '../../../ui/rewards/reward-rows';
import { showInTurn, WonPopup } from '../../../ui/rewards/won-popup';
import { uiServices } from '../../../ui/services';
import { BOX_SIZE, boxIn } from './box-art';
import { LIGHTS_MODEL } from './workshop';

/** Items of a draw. */
export type WonItems = Pick<Body<'TanBaoInfo'>, 'items'>;
export type BoxesWon = Pick<Body<'XunBaoInfo'>, 'items' | 'baoXiangCount' | 'baoXiangQuality' | 'xunBaoDouble'>;

abstract class WonDlg<Params extends WonItems> extends BaseDialog<Params> {
  override kind = 'popup' as const;
  override level: DialogLayer = 'Top';
  override closesOutside = true;
  private readonly content = make(Column, { gap: 20, align: 'center' });
  private readonly popup = make(WonPopup, {
    title: 'Congratulations',
    children: [
      this.content,
      <Button text="Confirm" look="primary" style={{ width: 290 }} onTap={() => this.onClickCloseBtn()} />,
    ],
  });

  view = () => this.popup;

  override refresh(won?: Params): void {
    if (!won) return;
    this.popup.celebrate();
    const cells = won.items.map((item, i) => {
      const cell = uiServices.createItemCell();
      cell.init(item, { showBetter: true });
      showInTurn(cell, i);
      return cell;
    });
    this.content.replaceChildren([
      this.makeItemSource(won),
      <Column gap={gap.cells}>
        {dealData(cells).map((row) => (
          <Row gap={gap.cells} justify="center">
            {row}
          </Row>
        ))}
      </Column>,
    ]);
  }

  /** Makes the part that shows where the items came from. */
  protected abstract makeItemSource(won: Params): Child;
}

/** Dialog with the items of a draw from the belt, in front of a light effect. */
export class BeltWonDlg extends WonDlg<WonItems> {
  protected override makeItemSource(): Child {
    const light = new UISpineComp();
    light.play(LIGHTS_MODEL, 'kuang_fg', undefined, 'default', false);
    return <Box style={{ position: 'absolute', left: '50%', top: '50%' }}>{light}</Box>;
  }
}

const BOX_SCALE = 0.52;

/** Dialog with the items from boxes, and the boxes in which they were. */
export class BoxesWonDlg extends WonDlg<BoxesWon> {
  protected override makeItemSource({ baoXiangCount, baoXiangQuality, xunBaoDouble }: BoxesWon): Child {
    return (
      <Row gap={14}>
        <Painting
          makeDrawing={boxIn(baoXiangQuality)}
          style={{ width: BOX_SIZE.width * BOX_SCALE, height: BOX_SIZE.height * BOX_SCALE }}
        />
        <Label look="step" text={`${baoXiangCount} opened`} />
        <Row skin="pill" gap={8} style={{ height: 48, paddingHorizontal: 18, marginLeft: 14 }}>
          <Label name="lbBei" look="step" color={textColor.ink.gold} text={`${xunBaoDouble}x`} />
          <Label look="caption" color={textColor.ink.text} text="Rewards" />
        </Row>
      </Row>
    );
  }
}
