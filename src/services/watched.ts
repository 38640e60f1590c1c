import { getDocFromServer, isOutOfOrder, listenAgain, onDocumentsFailure } from '@/platform/documents';
import { getUserPublicDoc } from './paths';
import { onServicesBack, watchService } from './serviceWatch';

// The documents' SDK tells nobody whether its service is down.
const documentsService = watchService(() =>
  getDocFromServer(getUserPublicDoc({ docId: 'nobody' })).catch((error: unknown) => {
    // A refusal is an answer.
    if (isOutOfOrder(error)) throw error;
  }),
);
onDocumentsFailure(documentsService.doubt);
onServicesBack((service) => service === documentsService && listenAgain());
