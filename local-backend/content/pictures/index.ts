import type { ServiceRequest, ServiceResponse } from '../../http.ts';
import type { View } from '../season.ts';

export function drawPicture(_request: ServiceRequest, _view: View): ServiceResponse | undefined {
  return undefined;
}
