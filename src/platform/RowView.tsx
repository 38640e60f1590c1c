import type { ComponentType, Ref } from 'react';
import type { View, ViewProps } from 'react-native';

export type RowViewProps = ViewProps & { ref?: Ref<React.ComponentRef<typeof View>> };

/** Around each row of a list; nothing where the list's own view does. */
export const RowView: ComponentType<RowViewProps> | undefined = undefined;
