/*
 * Builds a popup that sells one lasting privilege, described by the `Privilege` object that the
 * caller passes in. The heading, the perks and the layout come from `view`, while `refresh` fills
 * in what can change: the state text and its colour, the price on the button, and whether the
 * button is visible. `onLoad` ties `refresh` to the privilege event, so the open dialog follows a
 * purchase that raises it.
 */
import { EventType } from '../../core/events/event-type';
import { premiumTable } from '../../core/tables/packs';
import { make } from '../../engine/make';
import { growthServices } from '../../growth/services';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { PicturePlate } from '../../ui/kit/picture-plate';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';

/** Privilege that the player buys once and keeps. */
export interface Privilege {
  /** Id of the pack with which the privilege is sold, and the price of the pack. */
  pack: number;
  /**
   * Text such as '4.99'. It goes to `priceOfPack` together with the pack id, and the result of
   * that call, not this text, is what the button shows.
   */
  price: string;
  perks: readonly (readonly [icon: IconName, name: string, text: string])[];
  isActive(): boolean;
}

const { muted, good } = textColor.vellum;

/**
 * The strict comparison needs text on both sides, so the numeric pack id is turned into a string
 * first: 4002 matches '4002'. A pack without a row gives an empty heading, not an error.
 */
const privilegeName = ({ pack }: Privilege): string =>
  premiumTable.all().find(({ rechargeId }) => rechargeId === `${pack}`)?.name ?? '';

/**
 * The rays and both circles take their centre from `width` and `height`, but the radii are fixed.
 * The larger circle needs a height of 2 × 104 = 208, which just fits into the box of 210 in
 * `view`.
 */
const makeBackground = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#4A1F5C', '#A8456E', '#F3B27C') },
  { d: raysPath(width / 2, height / 2, 22, width, 0.5), fill: '#FFE9B0', alpha: 0.16 },
  { d: circle(width / 2, height / 2, 104), fill: '#FFE9A8', alpha: 0.3 },
  { d: circle(width / 2, height / 2, 84), fill: '#FFF4CF', alpha: 0.4 },
];

/** Dialog about a privilege: its advantages, its price, and whether the player has it. */
export class PrivilegeDlg extends BaseDialog {
  override kind = 'popup' as const;
  /**
   * A field, not an element inside `view`, because `refresh` writes to this same label after the
   * view has been built.
   */
  private readonly state = make(Label, { name: 'state', look: 'heavy' });
  private readonly btnBuy = make(Button, {
    name: 'btnBuy',
    look: 'primary',
    grow: 1,
    // Reads `this.privilege` only at the tap, so the button can be made before the constructor has
    // assigned the privilege.
    onTap: () => growthServices.buyPack(this.privilege.pack),
  });

  constructor(private readonly privilege: Privilege) {
    super();
  }

  view = () => (
    <Popup
      title="Server-share VIP privileges"
      onClose={this.onClickCloseBtn}
      style={{ width: 690 }}
      pageStyle={{ gap: 10, padding: 26, paddingBottom: 8, alignItems: 'stretch' }}
    >
      <Box style={{ height: 210 }} justify="center" align="center">
        <Scene makeDrawing={makeBackground} />
        <Icon icon="honour" size={130} style={{ marginBottom: 40 }} />
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 12 }}>
          <PicturePlate>
            <Label look="heading" color={textColor.ink.text} text={privilegeName(this.privilege)} />
          </PicturePlate>
        </Row>
      </Box>
      <Label look="caption" color={muted} align="center" text="For all your characters on this server" />
      {this.privilege.perks.map(([icon, name, text]) => (
        <Row skin="row" gap={16} style={{ height: 96, paddingHorizontal: 18, paddingBottom: 4 }}>
          <Icon icon={icon} size={56} />
          <Column grow={1} gap={8}>
            <Label look="heavy" text={name} />
            <Label look="caption" color={muted} text={text} fit />
          </Column>
        </Row>
      ))}
      <Foot
        line={
          <Row justify="space-between" style={{ height: 44, paddingHorizontal: 10 }}>
            <Row gap={8}>
              <Label color={muted} text="Duration:" />
              <Label look="heavy" text="Permanent" />
            </Row>
            {this.state}
          </Row>
        }
      >
        {this.btnBuy}
      </Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.refresh(), { on: [EventType.FUBEN_DULANG_TEQUAN] });
  }

  override refresh(): void {
    const { pack, price } = this.privilege;
    // Asked again on each refresh and not remembered, as the answer can change while the dialog is
    // open.
    const isActive = this.privilege.isActive();
    this.state.text = isActive ? 'Activated' : 'Purchase to Activate';
    this.state.color = isActive ? good : muted;
    this.btnBuy.text = `Unlock now for ${growthServices.priceOfPack(pack, price)}`;
    this.btnBuy.visible = !isActive;
  }
}
