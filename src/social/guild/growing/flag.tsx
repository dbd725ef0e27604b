import { Image } from '../../../engine/pictures/image';
import { banner, type Cloth } from '../../../ui/kit/art/banner';
import { circle, type Drawing, fade, rect } from '../../../ui/kit/art/drawing';
import { rays } from '../../../ui/kit/art/rays';
import { Box, Row, whole } from '../../../ui/kit/box';
import { Scene } from '../../../ui/kit/scene';

const ARMS = 112;
/** From the upper edge to the pole of the banner, and to the arms on it. */
const POLE = 26;
const ARMS_TOP = 62;

const skies = { teal: ['#1D4F78', '#3A9A9C', '#F6E6B4'], ruby: ['#4E2450', '#B0525C', '#F6D3A0'] } as const;

/** Round the light, which stands a little below the middle. */
const wind =
  (cloth: Extract<Cloth, keyof typeof skies>) =>
  (width: number, height: number): Drawing => [
    { d: rect(0, 0, width, height), fill: fade(0, height, ...skies[cloth]) },
    { d: rays(width / 2, height * 0.52, 20, width, 0.5), fill: '#FFFFFF', alpha: 0.18 },
    { d: circle(width / 2, height * 0.52, 128), fill: '#FFF6D6', alpha: 0.42 },
    banner(cloth, width / 2, POLE, 0.96),
  ];

/** The banner of a guild against the sky: teal for the own one, red for whoever is against it. */
export const Flag = ({ arms, isOther }: { arms: string; isOther?: boolean }) => (
  <Box style={{ ...whole, flexDirection: 'column' }}>
    <Scene makeDrawing={wind(isOther ? 'ruby' : 'teal')} />
    <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: ARMS_TOP }}>
      <Image src={arms} style={{ width: ARMS, height: ARMS }} />
    </Row>
  </Box>
);
