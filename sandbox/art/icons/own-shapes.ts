/** A path drawn clockwise is filled; one drawn the other way round is a hole. */
const filledBox = (x: number, y: number, width: number, height: number) => `M${x} ${y}h${width}v${height}h${-width}Z`;
const holeBox = (x: number, y: number, width: number, height: number) => `M${x} ${y}v${height}h${width}v${-height}Z`;

/** Chinese character for good luck, cut from paper. */
const luckyCharacter = [
  'M256 8L504 256L256 504L8 256Z',
  'M183 142L190 168H212L204 142ZM206 206L146 268L158 282L226 206ZM220 240L206 254L224 276L238 262Z',
  ...[holeBox(148, 180, 80, 18), holeBox(180, 274, 20, 94), holeBox(246, 146, 118, 18)],
  ...[holeBox(256, 178, 98, 52), filledBox(274, 195, 62, 18)],
  ...[holeBox(246, 246, 118, 118), filledBox(264, 264, 32, 32), filledBox(314, 264, 32, 32)],
  ...[filledBox(264, 314, 32, 32), filledBox(314, 314, 32, 32)],
];

/** Half a coin. */
const halfCoin = [
  'M376 471A216 216 0 1 1 376 41L336 112L392 182L332 256L392 330L336 400Z',
  'M306 425V408A160 160 0 0 1 306 104V87A176 176 0 0 0 306 425Z',
  'M264 239L228 240L256 262L247 296L276 277L305 296L296 262L324 240L288 239L276 206Z',
];

/** Shapes that the icon set lacks, in its grid of 512. */
export const ownShapes: Readonly<Record<string, string>> = {
  'lucky-character': luckyCharacter.join(''),
  'half-coin': halfCoin.join(''),
};
