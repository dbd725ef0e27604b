import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { appear, motion } from '../../../ui/kit/appear';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Confetti } from '../../../ui/kit/confetti';
import { Label } from '../../../ui/kit/label';
import { Veil } from '../../../ui/kit/overlays';
import { Rays } from '../../../ui/kit/rays';
import { Cameo } from '../../../ui/kit/showcase/cameo';
import type { Exhibit } from '../../../ui/kit/showcase/exhibit';
import { Overhead } from '../../../ui/kit/showcase/overhead';
import { color, qualities, textColor } from '../../../ui/kit/theme';
import { UserModelComp } from '../../../ui/model/user-model-comp';

/** Seconds of darkness before the prize appears. */
const PRIZE_DELAY_SECONDS = 0.3;
const STAGE_SIZE = { width: 620, height: 620 } as const;
const RAYS_SIZE = 312;
/** Height to which figures are scaled, and their largest scale. */
const FIGURE_HEIGHT = 560;
const MAX_FIGURE_SCALE = 3;
/** Figures with a title are smaller, as the title hangs above them. */
const TITLED_FIGURE_LAYOUT = { largest: 2.4, top: 54 } as const;

/** Makes the figure or portrait of the prize, as large as there is room. */
function figureOf({ model, look, portrait, size, quality, overhead }: Exhibit): Child {
  if (portrait) {
    const cameo = new Cameo();
    cameo.show(portrait, quality, 0, 0, size);
    cameo.node.scale.set(1.5);
    return cameo;
  }
  const figure = new UserModelComp();
  figure.node.position.set(STAGE_SIZE.width / 2, STAGE_SIZE.height - 70);
  const largest = overhead ? TITLED_FIGURE_LAYOUT.largest : MAX_FIGURE_SCALE;
  const fit = () => figure.node.scale.set(Math.min(largest, FIGURE_HEIGHT / figure.getModelHeight()));
  if (look) figure.showPlayer(look, fit);
  else if (model) figure.play(model, 'idle', fit);
  if (!overhead) return figure;
  const title = new Overhead();
  title.show(overhead);
  return [figure, <Box style={{ position: 'absolute', left: '50%', top: TITLED_FIGURE_LAYOUT.top }}>{title}</Box>];
}

interface GrandPrizeProps {
  prize: Exhibit;
  question: string;
  colours: readonly string[];
  /** Called if the player wants to go on with the same board. Without it there is only the next round. */
  onStay?: () => void;
  onNext: () => void;
}

/** Screen that shows the grand prize when the player has found its card. */
export const GrandPrize = ({ prize, question, colours, onStay, onNext }: GrandPrizeProps) => {
  const light = new Rays(RAYS_SIZE, color.gold1);
  light.node.position.set(STAGE_SIZE.width / 2, STAGE_SIZE.height / 2);
  light.node.alpha = 0.85;
  const moment = (
    <Column align="center" justify="center" style={fillParent}>
      {!motion.isReduced && make(Confetti, { colours })}
      <Label look="triumph" color={color.gold1} text="Grand prize claimed!" />
      <Box justify="center" align="center" style={STAGE_SIZE}>
        {[light, figureOf(prize)]}
      </Box>
      <Label look="title" color={qualities[prize.quality].onInk} text={prize.name} />
      <Label look="toast" color={textColor.ink.muted} text={question} style={{ marginTop: 14 }} />
      <Row gap={24} style={{ marginTop: 44 }}>
        {onStay && <Button name="btnCancel" text="Cancel" style={{ width: 250 }} onTap={onStay} />}
        <Button name="btnOk" text="Confirm" look="primary" style={{ width: 330 }} onTap={onNext} />
      </Row>
    </Column>
  );
  const all = <Column style={fillParent}>{[make(Veil, { strength: 0.95 }), moment]}</Column>;
  moment.node.alpha = 0;
  appear(all.node, 'veil');
  all.scheduleOnce(() => appear(moment.node, 'gain'), PRIZE_DELAY_SECONDS);
  return all;
};
