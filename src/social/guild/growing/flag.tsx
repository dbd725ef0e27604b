import { Image } from '../../../engine/pictures/image';
import { banner, type Cloth } from '../../../ui/kit/art/banner';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { raysPath } from '../../../ui/kit/art/rays';
import { Box, fillParent, Row } from '../../../ui/kit/box';
import { Scene } from '../../../ui/kit/scene';

const COAT_OF_ARMS_SIZE = 112;
/** Pixels from the upper edge to the pole of the banner, and to the coat of arms. */
const POLE_TOP = 26;
const COAT_OF_ARMS_TOP = 62;

const skyColors = { teal: ['#1D4F78', '#3A9A9C', '#F6E6B4'], ruby: ['#4E2450', '#B0525C', '#F6D3A0'] } as const;

/** Sky with rays around a light slightly below the middle, and the guild's banner. */
const paintBanner =
  (cloth: Extract<Cloth, keyof typeof skyColors>) =>
  (width: number, height: number): Drawing => [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, ...skyColors[cloth]) },
    { d: raysPath(width / 2, height * 0.52, 20, width, 0.5), fill: '#FFFFFF', alpha: 0.18 },
    { d: circle(width / 2, height * 0.52, 128), fill: '#FFF6D6', alpha: 0.42 },
    banner(cloth, width / 2, POLE_TOP, 0.96),
  ];

/** Banner of a guild against the sky: teal for the player's guild, red for its opponent. */
export const Flag = ({ arms, isOther }: { arms: string; isOther?: boolean }) => (
  <Box style={{ ...fillParent, flexDirection: 'column' }}>
    <Scene makeDrawing={paintBanner(isOther ? 'ruby' : 'teal')} />
    <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: COAT_OF_ARMS_TOP }}>
      <Image src={arms} style={{ width: COAT_OF_ARMS_SIZE, height: COAT_OF_ARMS_SIZE }} />
    </Row>
  </Box>
);
