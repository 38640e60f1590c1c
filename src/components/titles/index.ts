export { SectionTitle } from './SectionTitle';
export { Title } from './Title';
export { TitleAutoResizing } from './TitleAutoResizing';
export { TitleContainer } from './TitleContainer';
export { TitleText } from './TitleText';
