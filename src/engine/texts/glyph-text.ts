import {
  type BatchableGraphics,
  BigPool,
  BitmapText,
  BitmapTextPipe,
  ExtensionType,
  extensions,
  type GraphicsContextSystem,
  type Renderer,
} from 'pixi.js';

const NAME = 'glyphs';

/** A text in glyphs. PixiJS would draw each of its letters apart, which takes long where hundreds of names move. */
export class GlyphText extends BitmapText {
  override readonly renderPipeId = NAME as never;
}

/** Letters that lie on one picture become one part to draw. */
function join(parts: BatchableGraphics[]): void {
  let count = 0;
  for (const part of parts) {
    const last = parts[count - 1];
    if (last?.texture.source === part.texture.source) {
      last.indexSize += part.indexSize;
      last.attributeSize += part.attributeSize;
      BigPool.return(part);
    } else parts[count++] = part;
  }
  parts.length = count;
}

class GlyphPipe extends BitmapTextPipe {
  constructor(renderer: Renderer) {
    const { renderPipes } = renderer;
    const graphicsContext = renderer.graphicsContext as GraphicsContextSystem;
    const { graphics } = renderPipes;
    const addRenderable: typeof graphics.addRenderable = (text, instructions) => {
      join(graphicsContext.updateGpuContext(text.context).batches);
      graphics.addRenderable(text, instructions);
    };
    const pipes = Object.create(renderPipes, {
      graphics: { value: Object.create(graphics, { addRenderable: { value: addRenderable } }) },
    });
    super(Object.create(renderer, { renderPipes: { value: pipes } }));
  }
}

// `game.ts` imports this file: a screen that is open already learns of no other way to draw.
extensions.add({ type: ExtensionType.WebGLPipes, name: NAME, ref: GlyphPipe });
