import { addIcons } from '../../ui/kit/icon-names';

const previewIcons = addIcons({
  preview: ['spyglass', 'gold'],
});

type PreviewIcons = typeof previewIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends PreviewIcons {}
}
