import type { Child } from '../../../engine/component';
import { Row } from '../../../ui/kit/box';
import { Scene } from '../../../ui/kit/scene';
import { smithy } from './smithy';

/** Minimum height: space for a piece with its name. */
const MIN_HEIGHT = 300;
/** Horizontal positions of the anvils, as shares of the width, by their number. */
const anvilPositions = { 1: [0.5], 2: [0.25, 0.75] } as const;

interface SmithyStageProps {
  /** Number of pieces that are worked on. */
  places?: keyof typeof anvilPositions;
  children?: Child;
}

/** Picture of the smithy with the pieces on it. It takes the height that the rest of the page leaves. */
export const SmithyStage = ({ places = 1, children }: SmithyStageProps) => (
  <Row justify="space-around" align="flex-end" style={{ flexGrow: 1, flexBasis: 0, minHeight: MIN_HEIGHT }}>
    <Scene makeDrawing={smithy(anvilPositions[places])} />
    {children}
  </Row>
);
