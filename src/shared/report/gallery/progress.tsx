import { photoProgress } from '../loadPhotos';
import { PhotoProgress } from '../PhotoProgress';

photoProgress.write({ done: 23, total: 60, skipRest: () => photoProgress.write(null) });

export default PhotoProgress;
