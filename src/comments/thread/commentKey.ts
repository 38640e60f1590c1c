import type { Comment } from '@/services/records';

/** The same for a comment of the service and for its document. */
export const commentKey = ({ id, documentId }: Pick<Comment, 'id' | 'documentId'>): string => documentId ?? id;
