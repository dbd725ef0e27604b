/*
 * Shows a panel with its empty state and a foot with costs, whose two buttons open a toast and a
 * popup. Both of these are added to the stage rather than to the page, so they lie over it and
 * have to remove themselves. Each follows the same path: build, add to the stage, appear, vanish,
 * and destroy the outermost element once the vanishing is over.
 */
import type { Component } from '../../src/engine/component';
import { stage } from '../../src/engine/game';
import { CurrencyStrip } from '../../src/ui/currencies/currency-strip';
import { appear, vanish } from '../../src/ui/kit/appear';
import { Box, Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { CostLine } from '../../src/ui/kit/cost';
import { Checkbox } from '../../src/ui/kit/form';
import { Foot, Popup } from '../../src/ui/kit/frame';
import { Label } from '../../src/ui/kit/label';
import { Toast, Veil } from '../../src/ui/kit/overlays';
import { EmptyState, Heading, Panel } from '../../src/ui/kit/panel';
import { RichText } from '../../src/ui/kit/rich-text';
import { qualities, textColor } from '../../src/ui/kit/theme';
import type { Page } from '../page';

/**
 * Colours come from the theme and are written into the markup, so the highlighted name, place and
 * item follow any change there.
 */
const question =
  `Invite <color=${qualities[4].onVellum}>Tamsin</color> to the boar hunt in <color=${textColor.vellum.link}>` +
  `Fernhollow</color>? This uses <img src='horn' height=38/> <color=${qualities[5].onVellum}>1 Hunting Horn</color> of your 4.`;
const TOAST_SECONDS = 1.8;

/**
 * `as const` keeps `position` as the literal "absolute". As a plain string it wouldn't fit a style
 * type that lists its allowed values.
 */
const fullSize = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 } as const;

function openPopup(): void {
  const veil = (<Veil strength={0.58} />) as Component;
  // Mentions `popup` and `layer`, which are declared further down. That works because it runs on a
  // tap, when both have their values.
  const close = () => {
    vanish(veil.node, 'veil', () => {});
    // Destroying the layer has to wait for the popup to finish vanishing, or the animation would
    // be cut off. The veil needs no cleanup of its own, hence its empty callback: it goes with the
    // layer.
    vanish(popup.node, 'popup', () => layer.destroy());
  };
  const popup = (
    <Popup name="question" title="Join the hunt" onClose={close}>
      <RichText look="popup" text={question} align="center" />
      <Checkbox text="Don’t ask again today" />
      <Row gap={22} style={{ alignSelf: 'stretch' }}>
        <Button text="Not now" grow={1} onTap={close} />
        <Button text="Accept" look="primary" grow={1} onTap={close} />
      </Row>
    </Popup>
  );
  // Centres the popup over the whole stage. The veil comes first, so it lies beneath the popup.
  const layer = (
    <Box style={{ ...fullSize, alignItems: 'center', justifyContent: 'center' }}>
      {veil}
      {popup}
    </Box>
  );
  stage.addChild(layer.node);
  appear(veil.node, 'veil');
  appear(popup.node, 'popup');
}

/**
 * Each tap builds a line of its own with its own timer, so several toasts can be on the stage at
 * once, at the same height.
 */
function showToast(): void {
  const toast = <Toast icon="done" text="Friend request sent to" highlight="Corin" />;
  const line = (
    <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 204 }}>
      {toast}
    </Row>
  );
  stage.addChild(line.node);
  appear(toast.node, 'toast');
  // The timer belongs to the line, not to the page. After 1.8 seconds the toast vanishes, and then
  // the line that holds it is destroyed.
  line.scheduleOnce(() => vanish(toast.node, 'toast', () => line.destroy()), TOAST_SECONDS);
}

/** Panels, and what appears over a dialog: toasts and popups. */
const Panels = () => (
  <Column gap={12} grow={1}>
    <CurrencyStrip />
    <Heading text="Nothing here yet">
      <Label look="caption" color={textColor.vellum.muted} text="A panel and its empty state" />
    </Heading>
    <Panel style={{ flexGrow: 1 }}>
      <EmptyState icon="mail" text="No mail yet" />
    </Panel>
    <Foot
      line={
        <CostLine
          text="Temper to +8"
          costs={[
            { icon: 'crystals', have: 118, need: 40 },
            { icon: 'coins', have: 12_480, need: 15_000 },
          ]}
        />
      }
    >
      <Button text="Toast" grow={1} onTap={showToast} />
      <Button text="Popup" look="primary" grow={1.5} onTap={openPopup} />
    </Foot>
  </Column>
);

export const page: Page = { title: 'Panels', place: 2, make: () => <Panels /> };
