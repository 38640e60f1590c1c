export { MarkdownPlaceholder } from '@/components/skeletons/MarkdownPlaceholder';
export { CustomRenderer } from './CustomRenderer';
export { Markdown } from './Markdown';
export { Extensions, TokenizerIdentifier } from './tokenizer';
