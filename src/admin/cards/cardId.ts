/** Of a card of the dashboard: "Feature Control" gives "admin_feature control". */
export const cardId = (title: string): string => `admin_${title.toLowerCase()}`;
