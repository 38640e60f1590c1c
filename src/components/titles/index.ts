export { SectionTitle } from './SectionTitle';
export { Title } from './Title';
export { TitleAutoResizing } from './TitleAutoResizing';
export { TITLE_HEIGHT, TitleContainer } from './TitleContainer';
