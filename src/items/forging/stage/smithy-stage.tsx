import type { Child } from '../../../engine/component';
import { Row } from '../../../ui/kit/box';
import { Scene } from '../../../ui/kit/scene';
import { smithy } from './smithy';

/** Room for a piece with its name. */
const LOWEST = 300;
const anvils = { 1: [0.5], 2: [0.25, 0.75] } as const;

interface SmithyStageProps {
  /** How many pieces are worked on. */
  places?: keyof typeof anvils;
  children?: Child;
}

/** Where the pieces lie. It takes the height that the rest of the page leaves. */
export const SmithyStage = ({ places = 1, children }: SmithyStageProps) => (
  <Row justify="space-around" align="flex-end" style={{ flexGrow: 1, flexBasis: 0, minHeight: LOWEST }}>
    <Scene makeDrawing={smithy(anvils[places])} />
    {children}
  </Row>
);
