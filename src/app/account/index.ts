// Login, registration and password recovery. What other areas may use of it.
export { type AuthCodeCenter, AuthCodeType, CodeCenterService } from './code-center-service';
export { openLoginPopup } from './login-popup/open-login-popup';
export { memValidate, pwdValidate } from './user-validate';
