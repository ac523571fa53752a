// Data models and wind marks. What other areas may use of it.
export { HomeVipModelListComponent } from './home/home-vip-model-list';
export type { WindMarkAnswer, WindMarkInfo } from './wind-marks/wind-mark';
export { JieduModelRecoComponent } from './reco/model-reco';
export { WindMarkService } from './wind-marks/wind-mark-service';
