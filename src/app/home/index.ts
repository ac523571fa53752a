// Home tab, news and search. What other areas may use of it.
export { HomeService } from './home-service';
