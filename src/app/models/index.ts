// Data models and wind marks. What other areas may use of it.
export { HomeVipModelListComponent } from './home/home-vip-model-list';
export { HOST as WIND_MARK_HOST } from './wind-marks/unlock-way';
export { acceptedMark, type WindMarkAnswer, type WindMarkInfo, type WindMarkMap, type WindMarkMatch } from './wind-marks/wind-mark-info';
export { WindMarkComponent } from './wind-marks/wind-mark';
export { VipModelEntryBarComponent } from './vip/entries/vip-model-entry-bar';
export { JieduModelRecoComponent } from './reco/jiedu-model-reco';
export { WindMarkService } from './wind-marks/wind-mark-service';
